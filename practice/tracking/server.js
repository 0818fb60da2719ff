// The tracking server: server.js MODULES CERTIFICATES PORT WEB_URL BANNERS
// Prints its address once it listens. It asks for no packets and keeps nothing that it hears.
//
// BANNERS is a JSON file with a list of banners, as the "banner" event carries them. In it "%web%" stands for
// WEB_URL, and "%twin%" for "_cam" if the player reads Khmer. A banner with "minVip" goes only to players of that
// level. The carousel's banners are pushed at every sign-in, a popup once to each player while this server runs.
const fs = require('fs');
const http = require('http');
const https = require('https');
const path = require('path');

const [modules, certificates, port, webUrl, bannersFile] = process.argv.slice(2);
const {Server} = require(path.join(modules, 'socket.io'));
const bannersText = fs.readFileSync(bannersFile, 'utf8').replaceAll('%web%', webUrl);
const pushedPopups = new Set();  // "player banner"

function parse(text) {
  try {
    return JSON.parse(text) ?? {};
  } catch {
    return {};
  }
}

// The channel tells only the device's language; the web server knows the one that the player has chosen.
function languageOf(player) {
  return new Promise((tell) => {
    const request = http.get(`${webUrl}/language/${Number(player.id)}`, (answer) => {
      let text = '';
      answer.on('data', (part) => (text += part)).on('close', () => tell(text));
    });
    request.on('error', () => tell('en'));
  });
}

function isDue(banner, player) {
  if (player.vip < (banner.minVip ?? 0)) return false;
  if (banner.isOnList) return true;
  const key = `${player.id} ${banner.id}`;
  if (pushedPopups.has(key)) return false;
  pushedPopups.add(key);
  return true;
}

async function pushBanners(client, player) {
  const twin = (await languageOf(player)) === 'cam' ? '_cam' : '';
  const banners = JSON.parse(bannersText.replaceAll('%twin%', twin));
  client.emit('event', {event: 'banner', data: banners.filter((banner) => isDue(banner, player))});
}

async function handle(client, text) {
  const message = parse(text);
  if (message.event === 'login') await pushBanners(client, message);
}

function serve(client) {
  client.emit('event', {event: 'filter', packetDetail: [], packet: [], behaviorI: []});
  client.on('event', (text) => {
    handle(client, text).catch((error) => client.emit('event', {event: 'error', message: error.message}));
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
