import { request } from 'node:http';
import { createBackend } from './createBackend';
import type { Product } from './seeds/Product';
import { products } from './seeds/productList';
import { RequestLog } from './server/RequestLog';

let backend: Awaited<ReturnType<typeof createBackend>>;
beforeAll(async () => {
  backend = await createBackend();
});
afterAll(() => backend.close());
beforeEach(() => send('POST', '/__local/reset'));

const send = (method: string, path: string, body?: object) =>
  fetch(backend.origin + path, {
    method,
    body: body && JSON.stringify(body),
    headers: body && { 'content-type': 'application/json' },
  });

test('a rule overrides only as many responses as `times` says', async () => {
  await send('POST', '/__local/rules', {
    method: 'GET',
    path: '/users/update-*',
    status: 503,
    body: { mode: 'maintenance' },
    headers: { 'x-maintenance-mode': 'true' },
    times: 1,
  });
  const path = '/backend/users/update-thresholds';
  const response = await send('GET', path);
  expect(response.status).toBe(503);
  expect(response.headers.get('x-maintenance-mode')).toBe('true');
  expect(await response.json()).toEqual({ mode: 'maintenance' });
  expect((await send('GET', path)).status).toBe(200);
});

test('a rule can delay the response or drop the connection', async () => {
  await send('POST', '/__local/rules', { path: '/tab/v1/tabs', delayMs: 300 });
  const start = Date.now();
  expect((await send('GET', '/tab/v1/tabs')).status).toBe(200);
  expect(Date.now() - start).toBeGreaterThanOrEqual(290);

  await send('DELETE', '/__local/rules');
  await send('POST', '/__local/rules', { path: '/tab/v1/tabs', drop: true });
  await expect((await send('GET', '/tab/v1/tabs')).json()).rejects.toThrow();
});

test('a rule can delay a response until the rules are cleared', async () => {
  await send('POST', '/__local/rules', { path: '/tab/v1/tabs', hold: true, status: 500 });
  let hasResponse = false;
  const response = send('GET', '/tab/v1/tabs').finally(() => {
    hasResponse = true;
  });
  expect((await send('GET', '/backend/users/update-thresholds')).status).toBe(200);
  const isHeld = async () => {
    const requests = await (await send('GET', '/__local/requests?path=/tab/v1/tabs')).json();
    return requests.some((request: { isHeld?: boolean }) => request.isHeld);
  };
  while (!(await isHeld()));
  expect(hasResponse).toBe(false);
  await send('DELETE', '/__local/rules');
  expect((await response).status).toBe(500);
});

test('a `lose` rule closes the connection, but the backend still handles the request', async () => {
  const path = '/backend/users/event-log';
  await send('POST', '/__local/rules', { path: '/users/event-log', lose: true, delayMs: 100 });
  await expect((await send('POST', path, { a: 1 })).json()).rejects.toThrow();
  const status = async () =>
    (await (await send('GET', '/__local/requests?path=/users/event-log')).json())[0].status;
  expect(await status()).toBeUndefined();
  while ((await status()) === undefined) await new Promise((resolve) => setTimeout(resolve, 10));
  expect(await status()).toBe(200);
});

test('a request to an unknown path gets 404 and is marked in the request log', async () => {
  expect((await send('POST', '/backend/users/nothing', { a: 1 })).status).toBe(404);
  expect((await send('POST', '/backend/users/event-log', { a: 2 })).status).toBe(200);
  const requests = await (await send('GET', '/__local/requests?path=/users/*')).json();
  expect(requests).toMatchObject([
    { method: 'POST', base: 'backend', path: '/users/nothing', mistake: expect.any(String) },
    { path: '/users/event-log', body: { a: 2 }, status: 200 },
  ]);
  expect(requests[1].mistake).toBeUndefined();
});

test('the request log marks requests with a missing or wrong product or seller id', async () => {
  const [{ _id: itemId, sellerId }] = products as [Product];
  const path = '/backend/users/event-log';
  for (const body of [{ itemId, sellerId }, { orders: [{ itemId: sellerId }] }])
    await send('POST', path, body);
  await send('GET', `/backend/sellers/info?sellerId=${undefined}`);
  const requests = await (await send('GET', '/__local/requests')).json();
  expect(requests.map(({ mistake }: { mistake?: string }) => mistake)).toEqual([
    undefined,
    'itemId is the id of something else',
    'sellerId is missing',
  ]);
});

test("a reset sets the backend's clock back to the real time", async () => {
  const minutesAfter = async (expectedTime: string | Date) => {
    const { data } = await (await send('GET', '/account/legacy/api/v1/users/now-date')).json();
    return (Date.parse(data) - new Date(expectedTime).getTime()) / 60_000;
  };
  const newYear = '2030-01-01T00:00:00Z';
  await send('POST', '/__local/act', { do: 'clock', now: newYear });
  expect(await minutesAfter(newYear)).toBeCloseTo(0, 0);
  await send('POST', '/__local/reset');
  expect(await minutesAfter(new Date())).toBeCloseTo(0, 0);
});

const clockPath = '/account/legacy/api/v1/users/now-date';
const jsonHeaders = { 'content-type': 'application/json' };
const createPost = (
  path: string,
  body: unknown,
  headers: Record<string, string> = jsonHeaders,
) => ({
  method: 'POST',
  path,
  headers,
  body: typeof body === 'string' ? body : JSON.stringify(body),
});
const addRule = (body: object) => createPost('/__local/rules', body);
const simulate = (body: object) => createPost('/__local/act', body);

/** Can send requests that `fetch` refuses, for example with another Host header. */
const requestStatus = ({ body, ...options }: { path: string; body?: string; headers?: object }) =>
  new Promise<number | undefined>((resolve, reject) => {
    const { port } = new URL(backend.origin);
    const clientRequest = request(
      { host: '127.0.0.1', port, ...options } as object,
      ({ statusCode }) => {
        resolve(statusCode);
        clientRequest.destroy();
      },
    );
    clientRequest.on('error', reject).end(body);
  });

test.each([
  [
    'a request from another website',
    403,
    { path: clockPath, headers: { origin: 'http://shop.example' } },
  ],
  ['a request with the origin "null"', 403, { path: clockPath, headers: { origin: 'null' } }],
  [
    "the script in a seller's sandboxed frame",
    200,
    { path: '/__page.js', headers: { origin: 'null', 'sec-fetch-dest': 'script' } },
  ],
  [
    'a website whose host name resolves to this machine',
    403,
    { path: clockPath, headers: { host: 'shop.example' } },
  ],
  ['an Android emulator', 200, { path: clockPath, headers: { host: '10.0.2.2:8080' } }],
  [
    'an HTML form that calls /__local',
    415,
    createPost('/__local/reset', 'a=1', { 'content-type': 'text/plain' }),
  ],

  ['broken JSON', 400, createPost('/backend/users/login', '{"a":')],
  [
    'a broken form',
    400,
    createPost('/backend/users/login', 'a', { 'content-type': 'multipart/form-data' }),
  ],
  [
    'an unknown content type',
    415,
    createPost('/backend/users/login', 'a', { 'content-type': 'text/xml' }),
  ],
  [
    'a body that is too large',
    413,
    createPost('/backend/users/login', '', { ...jsonHeaders, 'content-length': '99999999' }),
  ],
  ['a missing list', 400, createPost('/backend/items/info-requests', {})],
  ['a malformed URL', 400, { path: '/%zz' }],
  ['a URL without a path', 404, { path: '//' }],
  ['a folder', 404, { path: '/assets/' }],

  ['a rule without a path', 400, addRule({})],
  ['a rule with a misspelled key', 400, addRule({ path: '*', dealyMs: 5 })],
  ['a rule with an impossible status', 400, addRule({ path: '*', status: 9000 })],
  ['a rule with an invalid header', 400, addRule({ path: '*', headers: { 'a b': 'c' } })],
  ['an unknown simulation', 404, simulate({ do: 'toString' })],
  ['a simulation without its list', 400, simulate({ do: 'lead' })],
  ['an invalid time', 400, simulate({ do: 'clock', now: 'soon' })],
])('%s gets HTTP status %i', async (_label, status, call) => {
  expect(await requestStatus(call)).toBe(status);
  expect(await requestStatus({ path: clockPath })).toBe(200);
});

test.each([
  '/__local',
  '/web/bench',
  '/games/treasureHunt/',
  '/shop/home',
  '/live/1',
  '/web/',
  '/trends',
])('only the app can embed %s', async (path) => {
  const secondOrigin = backend.origin.replace(/\d+$/, (port) => String(Number(port) + 1));
  for (const origin of [backend.origin, secondOrigin]) {
    const { headers } = await fetch(origin + path);
    expect(headers.get('content-security-policy')).toBe(`frame-ancestors ${backend.origin}`);
  }
});

test('the request log keeps the latest requests and the beginning of long bodies', () => {
  const log = new RequestLog();
  for (let number = 0; number < 1001; number++) {
    const body = number === 1000 ? { text: 'a'.repeat(60_000) } : { number };
    log.add({ method: 'POST', url: '/backend/users/event-log', body } as never, new Date());
  }
  expect(log.findByPath()).toHaveLength(1000);
  expect(log.findByPath()[0]?.body).toEqual({ number: 1 });
  expect(log.findByPath().at(-1)?.body).toMatch(/^\{"text":"a{900,1000}…$/);
});
