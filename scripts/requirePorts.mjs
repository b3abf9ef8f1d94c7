import { createServer } from 'node:net';

const isFree = (port) =>
  new Promise((resolve) => {
    const server = createServer()
      .once('error', () => resolve(false))
      .listen(port, '127.0.0.1', () => server.close(() => resolve(true)));
  });

/** Fails before a long build if one of the ports is in use. Returns the first port. */
export async function requirePorts(count) {
  const firstPort = Number(process.env.PORT ?? 8080);
  for (let port = firstPort; port < firstPort + count; port++) {
    if (!(await isFree(port)))
      throw new Error(`Port ${port} is in use: choose another with PORT=${firstPort + 100}.`);
  }
  return firstPort;
}
