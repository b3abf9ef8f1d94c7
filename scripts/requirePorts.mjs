import { createServer } from 'node:net';

const isFree = (port) =>
  new Promise((done) => {
    const server = createServer()
      .once('error', () => done(false))
      .listen(port, '127.0.0.1', () => server.close(() => done(true)));
  });

/** Finds out before a long build that there is nowhere to serve it. Gives the first of these ports in a row. */
export async function requirePorts(count) {
  const port = Number(process.env.PORT ?? 8080);
  for (let each = port; each < port + count; each++) {
    if (!(await isFree(each)))
      throw new Error(
        `Port ${each} is in use: choose others, for example with PORT=${port + 100}.`,
      );
  }
  return port;
}
