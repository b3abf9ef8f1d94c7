import { createServer } from 'node:net';

const isFree = (port) =>
  new Promise((resolve) => {
    const server = createServer()
      .once('error', () => resolve(false))
      .listen(port, '127.0.0.1', () => server.close(() => resolve(true)));
  });

/** Finds out before a long build that there is nowhere to serve it. Gives the first of these ports in a row. */
export async function requirePorts(count) {
  const firstPort = Number(process.env.PORT ?? 8080);
  for (let port = firstPort; port < firstPort + count; port++) {
    if (!(await isFree(port)))
      throw new Error(
        `Port ${port} is in use: choose others, for example with PORT=${firstPort + 100}.`,
      );
  }
  return firstPort;
}
