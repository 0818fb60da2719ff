// The web servers that tests talk to: server.js CERTIFICATES FOLDER SECONDS
// It waits SECONDS for a sign of life.
// Prints its ports as one line of JSON, then one line for everything that its socket.io clients say. It ends with
// its standard input, so with the test.
const fs = require('fs');
const http = require('http');
const https = require('https');
const path = require('path');
const {Server} = require('socket.io');

const [certificates, folder, patience] = process.argv.slice(2);
const tell = (what) => process.stdout.write(JSON.stringify(what) + '\n');

const pages = {
  '/hello': (request, answer) => answer.end('hello'),
  '/missing': (request, answer) => answer.writeHead(404).end('no such page'),
  '/moved': (request, answer) => answer.writeHead(302, {location: '/hello'}).end(),
  '/to': (request, answer) => answer.writeHead(302, {location: request.url.slice('/to?'.length)}).end(),
  '/to-file': (request, answer) => answer.writeHead(302, {location: 'file:///etc/hostname'}).end(),
  '/silent': () => {},
  '/cut': (request, answer) => {
    answer.writeHead(200, {'content-length': 100});
    answer.write('half', () => request.socket.destroy());
  },
  // Longer than any time-out of a test, but never silent.
  '/slow': (request, answer) => {
    let left = 8;
    const timer = setInterval(() => {
      answer.write('.');
      if (--left === 0) clearInterval(timer), answer.end();
    }, 200);
  },
  '/echo': (request, answer) => {
    const parts = [];
    request.on('data', (part) => parts.push(part));
    request.on('end', () => answer.end(`${request.method} ${request.headers['x-test']} ${Buffer.concat(parts).toString('hex')}`));
  },
};

function answerPage(request, answer) {
  const page = request.url.split('?')[0];
  if (pages[page]) return pages[page](request, answer);
  const file = path.join(folder || '/nowhere', path.normalize(decodeURIComponent(page)));
  fs.readFile(file, (error, content) => (error ? answer.writeHead(404).end() : answer.end(content)));
}

const secured = (name) => https.createServer({
  cert: fs.readFileSync(path.join(certificates, name + '.pem')),
  key: fs.readFileSync(path.join(certificates, name + '.key')),
}, answerPage);
const servers = {http: http.createServer(answerPage), https: secured('localhost'), stranger: secured('stranger')};

for (const server of [servers.https, servers.stranger]) {
  const io = new Server(server, {pingInterval: patience * 300, pingTimeout: patience * 700});
  io.on('connection', (client) => {
    tell({joined: client.conn.transport.name});
    client.on('disconnect', (reason) => tell({left: reason}));
    client.onAny((name, data) => {
      tell({event: name, data});
      const order = JSON.parse(data);
      if (order.answer) client.emit('event', order.answer);
      if (order.message) client.send(order.message);
      if (order.leave) client.disconnect();
      if (order.cut) client.conn.transport.socket._socket.destroy();
    });
  });
}

Promise.all(Object.values(servers).map((server) => new Promise((done) => server.listen(0, done)))).then(() => {
  tell(Object.fromEntries(Object.entries(servers).map(([name, server]) => [name, server.address().port])));
});
process.stdin.on('end', () => process.exit()).resume();
