// The tracking server: server.js MODULES CERTIFICATES PORT WEB_URL BANNERS
// Prints its address once it listens. It asks for no packets and keeps nothing that it hears.
//
// BANNERS is a JSON file with a list of banners, as the "banner" event carries them. In it "%web%" stands for
// WEB_URL, and a banner with "minVip" goes only to players of that level. They are pushed when a player signs in,
// each once on a connection.
const fs = require('fs');
const https = require('https');
const path = require('path');

const [modules, certificates, port, webUrl, bannersFile] = process.argv.slice(2);
const {Server} = require(path.join(modules, 'socket.io'));
const banners = JSON.parse(fs.readFileSync(bannersFile, 'utf8').replaceAll('%web%', webUrl));

function parse(text) {
  try {
    return JSON.parse(text) ?? {};
  } catch {
    return {};
  }
}

function serve(client) {
  let unsent = banners;
  client.emit('event', {event: 'filter', packetDetail: [], packet: [], behaviorI: []});
  client.on('event', (text) => {
    const message = parse(text);
    if (message.event !== 'login') return;
    const due = unsent.filter((banner) => message.vip >= (banner.minVip ?? 0));
    unsent = unsent.filter((banner) => !due.includes(banner));
    if (due.length > 0) client.emit('event', {event: 'banner', data: due});
  });
}

const server = https.createServer({
  cert: fs.readFileSync(path.join(certificates, 'localhost.pem')),
  key: fs.readFileSync(path.join(certificates, 'localhost.key')),
});
new Server(server).on('connection', serve);
server.on('error', (error) => {
  console.error(`tracking server: ${error.message}`);
  process.exit(1);
});
server.listen(Number(port), '127.0.0.1', () => console.log(`https://127.0.0.1:${server.address().port}`));
