import { createServer, type IncomingMessage, type RequestListener } from 'node:http';
import type { AddressInfo } from 'node:net';
import { requestSession } from './requestSession';
import { send, withToken } from './send';

const received: IncomingMessage[] = [];
const handlers: Record<string, RequestListener> = {
  '/silent': () => {},
  '/half': (_request, response) => response.writeHead(200).write('{"status":'),
  '/slow': (_request, response) => {
    response.writeHead(200).write('{"status":');
    setTimeout(() => response.end('200}'), 1200);
  },
  '/moved': (_request, response) => response.writeHead(302, { Location: '/elsewhere' }).end(),
  '/nothing': (_request, response) => response.writeHead(204).end(),
};
const server = createServer((request, response) => {
  received.push(request);
  (handlers[request.url!] ?? (() => response.end('{}')))(request, response);
});
let origin: string;

beforeAll(async () => {
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  requestSession.token = () => 'session';
});
afterAll(() => {
  server.closeAllConnections();
  server.close();
});

test.each(['/silent', '/half'])(
  'a request for %s times out when the server stops responding',
  async (path) => {
    await expect(send(origin + path, { timeoutMs: 1000 })).rejects.toThrow('fetch failed:');
    const { socket } = received.at(-1)!;
    if (!socket.destroyed) await new Promise((resolve) => socket.once('close', resolve));
  },
);

test('`responseStartTimeoutMs` limits only the time until the response begins', async () => {
  const requestPath = (path: string) =>
    send(origin + path, { timeoutMs: 10_000, responseStartTimeoutMs: 1000 });
  await expect(requestPath('/silent')).rejects.toThrow('fetch failed:');
  expect(await (await requestPath('/slow')).text()).toBe('{"status":200}');
});

test('the session token is not sent to the target of a redirect', async () => {
  await expect(send(`${origin}/moved`, withToken({}))).rejects.toThrow();
  const { url, headers } = received.at(-1)!;
  expect([url, headers['x-access-token']]).toEqual(['/moved', 'session']);
});

test('a response without a body is a success', async () => {
  const response = await send(`${origin}/nothing`);
  expect([response.status, await response.text()]).toEqual([204, '']);
});

test('adds a header for the `cache` option', async () => {
  await send(origin, { cache: 'no-cache', headers: { own: 'kept' } });
  expect(received.at(-1)!.headers).toMatchObject({ 'cache-control': 'no-cache', own: 'kept' });
});

const form = (name: string, value: string) => {
  const parts = new FormData();
  parts.append(name, value);
  return parts;
};
test.each([
  ['a JSON body', JSON.stringify({ userImageUri: 'content://media/1' })],
  ['a list within a form', form('reviewImageUris', JSON.stringify(['file:///cache/me.jpg']))],
  ['a form field', form('existingImage', 'blob:http://localhost/1')],
])('a request with a local URI in %s is not sent', async (_label, body) => {
  const before = received.length;
  await expect(send(origin, { method: 'POST', body })).rejects.toThrow('only on this device');
  expect(received).toHaveLength(before);
});

test("sends the user's text even if it mentions a `file://` address", async () => {
  const body = JSON.stringify({ text: 'file:///cache/me.jpg 가 안 열려요' });
  expect((await send(origin, { method: 'POST', body })).status).toBe(200);
});
