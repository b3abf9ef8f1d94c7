/*
 * Tests the local control API of a running backend over HTTP: rules that replace, delay or drop
 * answers, the list of requests, and the clock. All tests share one backend, so they depend on the
 * reset before each test, for example to find only their own requests in the list.
 */
import { createBackend } from '../createBackend';

let backend: Awaited<ReturnType<typeof createBackend>>;
beforeAll(async () => {
  backend = await createBackend();
});
afterAll(() => backend.close());
// `send` is declared further down, which works because hooks run after the whole module has been
// evaluated.
beforeEach(() => send('POST', '/__local/reset'));

const send = (method: string, path: string, body?: object) =>
  fetch(backend.origin + path, {
    method,
    body: body && JSON.stringify(body),
    headers: body && { 'content-type': 'application/json' },
  });

test('a rule answers in place of a service, as often as it says', async () => {
  await send('POST', '/__local/rules', {
    method: 'GET',
    path: '/users/update-*',
    status: 503,
    body: { mode: 'maintenance' },
    headers: { 'x-maintenance-mode': 'true' },
    times: 1,
  });
  // The rule leaves out the prefix `/backend`, and its final "*" covers "thresholds".
  const path = '/backend/users/update-thresholds';
  const refused = await send('GET', path);
  expect(refused.status).toBe(503);
  expect(refused.headers.get('x-maintenance-mode')).toBe('true');
  expect(await refused.json()).toEqual({ mode: 'maintenance' });
  // `times: 1` is used up, so the usual answer returns.
  expect((await send('GET', path)).status).toBe(200);
});

test('a rule can keep an answer waiting or drop the connection', async () => {
  await send('POST', '/__local/rules', { path: '/tab/v1/tabs', delayMs: 300 });
  const start = Date.now();
  expect((await send('GET', '/tab/v1/tabs')).status).toBe(200);
  // Allows 10 ms less than the delay, because timers and `Date.now()` can round differently.
  expect(Date.now() - start).toBeGreaterThanOrEqual(290);

  // The delay rule was added first and would be found before the drop rule.
  await send('DELETE', '/__local/rules');
  await send('POST', '/__local/rules', { path: '/tab/v1/tabs', drop: true });
  await expect(send('GET', '/tab/v1/tabs')).rejects.toThrow();
});

test('what nothing answers is refused and marked in the list of requests', async () => {
  expect((await send('POST', '/backend/users/nothing', { a: 1 })).status).toBe(404);
  expect((await send('POST', '/backend/users/event-log', { a: 2 })).status).toBe(200);
  const requests = await (await send('GET', '/__local/requests?path=/users/*')).json();
  expect(requests).toMatchObject([
    { method: 'POST', base: 'backend', path: '/users/nothing', body: { a: 1 }, unknown: true },
    { path: '/users/event-log', body: { a: 2 }, status: 200 },
  ]);
  // `toMatchObject` ignores additional properties, so the missing mark needs its own check.
  expect(requests[1].unknown).toBeUndefined();
});

test('the clock stands where an act puts it, until a reset', async () => {
  // Cuts the time to the minute, because the seconds differ between two calls.
  const now = async () =>
    (await (await send('GET', '/account/legacy/api/v1/users/now-date')).json()).data.slice(0, 16);
  await send('POST', '/__local/act', { do: 'clock', now: '2030-01-01T00:00:10Z' });
  expect(await now()).toBe('2030-01-01T00:00');
  await send('POST', '/__local/reset');
  expect(await now()).toBe(new Date().toISOString().slice(0, 16));
});
