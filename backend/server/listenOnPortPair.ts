import { createServer, type RequestListener, type Server } from 'node:http';

const listen = (handle: RequestListener, port: number) =>
  new Promise<Server>((resolve, reject) => {
    // Turns off the keep-alive timeout, which could close a connection just as the next request arrives.
    const server = createServer({ keepAliveTimeout: 0 }, handle).once('error', reject);
    server.listen(port, '127.0.0.1', () => resolve(server));
  });
const portOf = (server: Server) => (server.address() as { port: number }).port;

/** Listens on the port and the next one, on this machine only. Port 0 takes any free pair. */
export async function listenOnPortPair(handle: RequestListener, port: number) {
  for (;;) {
    const first = await listen(handle, port);
    try {
      return { port: portOf(first), servers: [first, await listen(handle, portOf(first) + 1)] };
    } catch (failure) {
      first.close();
      if (port !== 0) throw failure;
    }
  }
}
