/*
 * Runs the development servers: Metro for the app's code, the backend under `tsx watch`, and two
 * proxies in front of them that let the browser use one origin. The proxies choose the target by
 * path and also pass on WebSocket connections. After start-up, the process stays in a loop that
 * runs the Relay compiler when a GraphQL source changes.
 */
import { readdirSync, readFileSync, statSync } from 'node:fs';
import { request as ask, createServer } from 'node:http';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { installPackages } from './installPackages.mjs';
import { requirePorts } from './requirePorts.mjs';
import { endWithNpm, exitOnError, keepRunning, projectFolder, run } from './run.mjs';

/** Requests for Metro. All others go to the backend. */
const isForMetro =
  /^\/($|\?|assets\/|_expo\/|favicon|hot|message|symbolicate|[^?]*\.(bundle|map)(\?|$))/;

/** Serves Metro and the backend on one port, as `npm start` does with the built app. */
function serveTogether(port, metroPort, backendPort) {
  const forward = ({ method, url: path, headers }) => {
    const target = isForMetro.test(path) ? metroPort : backendPort;
    return ask({ host: '127.0.0.1', port: target, method, path, headers });
  };

  const server = createServer((request, response) => {
    // `pipe` returns the forwarded request and ends it once the browser's body is complete.
    const proxyRequest = request.pipe(forward(request));
    proxyRequest.on('response', (proxyResponse) => {
      response.writeHead(proxyResponse.statusCode, proxyResponse.headers);
      proxyResponse.pipe(response);
    });
    // Responds with an error while the backend restarts after a code change.
    proxyRequest.on('error', () => response.writeHead(502).end());
  });
  // Node.js reports a WebSocket handshake as `upgrade` instead of calling the request handler, so
  // it is forwarded separately.
  server.on('upgrade', (request, clientSocket) => {
    const proxyRequest = forward(request);
    proxyRequest.on('upgrade', ({ rawHeaders }, backendSocket) => {
      // `rawHeaders` alternates names and values. Even indexes get a colon and odd ones a line
      // break, so `Upgrade`, `websocket` becomes the line `Upgrade: websocket`.
      const headers = rawHeaders.map((text, index) => text + (index % 2 ? '\r\n' : ': '));
      clientSocket.write(`HTTP/1.1 101 Switching Protocols\r\n${headers.join('')}\r\n`);
      backendSocket.pipe(clientSocket).pipe(backendSocket);
      backendSocket.on('error', () => clientSocket.destroy());
    });
    proxyRequest.on('error', () => clientSocket.destroy());
    clientSocket.on('error', () => proxyRequest.destroy());
    // No body is piped here, so the request must be ended by hand to be sent.
    proxyRequest.end();
  });
  server.listen(port, '127.0.0.1');
}

function isChangedGraphql(file, since) {
  try {
    // The change time also moves when an editor replaces the file by renaming another. Checking it
    // first avoids reading unchanged files twice a second.
    if (statSync(file).ctimeMs < since) return false;
    return file.endsWith('.graphql') || readFileSync(file, 'utf8').includes('graphql`');
  } catch {
    // A file may disappear between listing and reading. It then counts as unchanged.
    return false;
  }
}

/**
 * Polls for changes. `relay-compiler --watch` needs Watchman, and `fs.watch` loses a file when an editor replaces it.
 */
async function keepQueriesCompiled() {
  const folder = join(projectFolder, 'src');
  for (let since = Date.now(); ; await sleep(500)) {
    // Taken before the scan, so a file saved during the scan or the compilation is still newer
    // than `since` in the next round.
    const now = Date.now();
    const sources = readdirSync(folder, { recursive: true })
      .filter((path) => /\.tsx?$/.test(path) && !path.includes('__generated__'))
      .map((path) => join(folder, path));
    const files = [join(projectFolder, 'schema.graphql'), ...sources];
    if (files.some((file) => isChangedGraphql(file, since))) {
      const { code, output } = await run('relay-compiler', []);
      if (code) console.error(output);
    }
    since = now;
  }
}

await exitOnError(async () => {
  const port = await requirePorts(5);
  // With port 3000, Metro gets 3002 and the backend 3003. The proxy on 3000 uses these two, and
  // the one on 3001 uses Metro on 3002 and port 3004 for the backend. That makes the five ports
  // requested above.
  const [metroPort, backendPort] = [port + 2, port + 3];
  await installPackages();
  endWithNpm();

  keepRunning('expo', ['start', '--localhost', '--port', metroPort]);
  keepRunning('tsx', ['watch', '--clear-screen=false', 'backend/serve.ts'], { PORT: backendPort });
  for (const each of [port, port + 1]) serveTogether(each, metroPort, backendPort + each - port);
  console.log(`The app is running at http://localhost:${port} with fast refresh.`);
  await keepQueriesCompiled();
});
