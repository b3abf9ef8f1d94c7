/*
 * Runs `createPendingOperations` against a simulated device and backend, through lost responses,
 * refusals, restarts and changes of user. `send` and `fetchOutcome` play the backend, `notify`
 * records late outcomes, and `mockDevice` holds what a restart keeps. An instance comes from
 * `start`, and calling it again acts as a restart. Timers are faked, so a scheduled check fires
 * only when a test advances the clock.
 */
import { createPendingOperations } from './pendingOperations';
import { outcomeUnknownMs } from './timeouts';

/**
 * Jest moves `jest.mock` above the imports, and its factory may use this variable only because the
 * name begins with `mock`. `kept` is read at each call, so the map from `beforeEach` takes effect.
 */
const mockDevice = { kept: new Map<string, string>(), isFull: false };
jest.mock('../platform/storage', () => ({
  readStored: async (key: string) => mockDevice.kept.get(key) ?? null,
  writeStored: async (key: string, text: string) => {
    if (mockDevice.isFull) throw new Error('the device is full');
    mockDevice.kept.set(key, text);
  },
}));

const fetchOutcome = jest.fn();
const notify = jest.fn();
const send = jest.fn();
let userId = 'buyer';

type Kind = Parameters<typeof createPendingOperations<string, object>>[0];

/** Simulates a start of the app. Only persisted data survives. */
function start(kind: Kind = { name: 'order', fetchOutcome, notify }) {
  const { fetch } = globalThis;
  let opened = createPendingOperations;
  jest.isolateModules(() => {
    // Must load in the same registry as the next `require`, so that both use one session. The
    // callback reads `userId` at each call, so a test switches users by assigning the variable.
    require('./requestSession').provideRequestSession({ userId: () => userId });
    opened = require('./pendingOperations').createPendingOperations;
  });
  // Restores `fetch`, which the modules replace when they load.
  Object.defineProperty(globalThis, 'fetch', { value: fetch, configurable: true, writable: true });
  return opened<string, object>(kind);
}

beforeEach(() => {
  // By default, each response is lost and the backend doesn't know the outcome. `userId` isn't
  // reset here, so a test that changes it must set it back to 'buyer'.
  for (const each of [fetchOutcome, notify, send]) each.mockReset().mockResolvedValue(undefined);
  Object.assign(mockDevice, { kept: new Map(), isFull: false });
});

describe('`createPendingOperations`', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  const doneResponse = { status: 200 };
  const refused = { status: 400 };
  const changed = { status: 2000 };

  test.each([
    ['returns a success', doneResponse, undefined, doneResponse],
    ['returns a refusal', refused, undefined, refused],
    ["returns a success with one of the backend's own statuses", changed, undefined, changed],
    ['fetches the outcome after a lost response', undefined, doneResponse, doneResponse],
    ['fetches the outcome after a server error', { status: 500 }, doneResponse, doneResponse],
    ['returns undefined while the change may still be made', undefined, 'not done', undefined],
    ['returns undefined if the session has expired', undefined, { status: 401 }, undefined],
    ['returns undefined if the backend does not know the outcome', undefined, undefined, undefined],
  ])('%s', async (_label, response, expectedOutcome, outcome) => {
    send.mockImplementation(async () => {
      // The operation must be stored before the request leaves, or a crash in between would lose
      // track of it.
      expect([...mockDevice.kept.values()].join()).toContain('apple');
      return response;
    });
    fetchOutcome.mockResolvedValue(expectedOutcome);
    const order = start();
    expect(await order.request('apple', send)).toBe(outcome);
    expect(await order.pending()).toEqual(outcome ? [] : ['apple']);

    // While the outcome is unknown, the request isn't sent again.
    await order.request('apple', send);
    // With a known outcome the operation is gone, so the second call sends again. Otherwise it
    // finds the operation still pending and returns before `send`.
    expect(send).toHaveBeenCalledTimes(outcome ? 2 : 1);
  });

  test('reports the outcome "not done" only when the request can no longer be running', async () => {
    fetchOutcome.mockResolvedValue('not done');
    const order = start();
    await order.request('apple', send);
    await jest.advanceTimersByTimeAsync(outcomeUnknownMs - 1000);
    expect(await order.settle()).toEqual(['apple']);
    expect(notify).not.toHaveBeenCalled();
    // The delay before a check is capped at the time that remains, so one falls exactly on the
    // deadline. Only then does "not done" count as final.
    await jest.advanceTimersByTimeAsync(1000);
    expect(notify.mock.calls).toEqual([['not done', 'apple']]);
    send.mockResolvedValue(doneResponse);
    expect(await order.request('apple', send)).toBe(doneResponse);
  });

  test('after a lost response, checks again with backoff, but not while `isBusy` returns true', async () => {
    let isBusy = true;
    const order = start({ name: 'order', fetchOutcome, notify, isBusy: () => isBusy });
    fetchOutcome.mockResolvedValueOnce('not done').mockResolvedValueOnce('not done');
    await order.request('apple', send);
    // The first retry is due after 5 to 7.5 seconds, finds `isBusy` true and postpones itself by 5
    // seconds without a fetch. `settle` without a listener does the same.
    await jest.advanceTimersByTimeAsync(10_000);
    await order.settle();
    expect(fetchOutcome).toHaveBeenCalledTimes(1);

    // The user starts to pay again during the second check.
    isBusy = false;
    fetchOutcome.mockImplementationOnce(async () => {
      isBusy = true;
      return doneResponse;
    });
    // `settle` moved the next check to 15 seconds after sending. It gets the second "not done" and
    // backs off by at most 22.5 seconds, so the check that sets `isBusy` runs within these 30
    // seconds. Its outcome is dropped and the operation kept.
    await jest.advanceTimersByTimeAsync(30_000);
    expect(notify).not.toHaveBeenCalled();
    isBusy = false;
    fetchOutcome.mockResolvedValue(doneResponse);
    await jest.advanceTimersByTimeAsync(10_000);
    expect(notify.mock.calls).toEqual([[doneResponse, 'apple']]);
  });

  test('after a refusal, checks whether the backend has made the change anyway', async () => {
    const order = start();
    const refuse = (name: string) =>
      order.request(name, async (saveRefusal) => saveRefusal(refused));
    for (const name of ['apple', 'pear']) expect(await refuse(name)).toBeUndefined();
    fetchOutcome.mockImplementation(async (name) => (name === 'apple' ? doneResponse : 'not done'));
    await jest.advanceTimersByTimeAsync(10_000);
    // With a saved refusal, "not done" settles the operation at once as that refusal, without
    // waiting for the deadline.
    expect(notify.mock.calls).toEqual([
      [doneResponse, 'apple'],
      [refused, 'pear'],
    ]);

    fetchOutcome.mockResolvedValue(undefined);
    await refuse('plum');
    fetchOutcome.mockResolvedValue('not done');
    await start().settle();
    expect(notify).toHaveBeenLastCalledWith(refused, 'plum');
  });

  test('an operation stays pending if the device was asleep during the request', async () => {
    fetchOutcome.mockResolvedValue('not done');
    send.mockImplementation(async () => {
      // Without the update of `sentAt` after the lost response, the deadline would already have
      // passed by `outcomeUnknownMs`, and "not done" would be reported as final.
      jest.setSystemTime(Date.now() + 2 * outcomeUnknownMs);
      return undefined;
    });
    const order = start();
    expect(await order.request('apple', send)).toBeUndefined();
    expect(await order.settle()).toEqual(['apple']);
    expect(await start().settle()).toEqual(['apple']);
  });

  test('after a restart, only the user who sent an operation is notified of the outcome', async () => {
    await start().request('apple', send);
    fetchOutcome.mockResolvedValue(doneResponse);
    userId = 'somebody else';
    const order = start();
    expect(await order.settle()).toEqual([]);
    userId = 'buyer';
    expect(await order.pending()).toEqual(['apple']);
    expect(notify).not.toHaveBeenCalled();
    expect(await order.settle()).toEqual([]);
    expect(notify.mock.calls).toEqual([[doneResponse, 'apple']]);
    expect(await start().pending()).toEqual([]);
  });

  test('an operation stays pending if another user signs in before the response arrives', async () => {
    const order = start();
    send.mockImplementation(async () => {
      userId = 'somebody else';
      return doneResponse;
    });
    expect(await order.request('apple', send)).toBeUndefined();
    expect(await order.pending()).toEqual([]);
    userId = 'buyer';
    fetchOutcome.mockResolvedValue(doneResponse);
    await order.settle();
    expect(notify.mock.calls).toEqual([[doneResponse, 'apple']]);
  });

  const photos = () => start({ name: 'photos', notify });

  test('without the option `fetchOutcome`, a repeated call sends the request again', async () => {
    const open = photos();
    expect(await open.request('apple', send)).toBeUndefined();
    // Without a way to learn the outcome, the operation is removed after the lost response, so
    // nothing blocks this call and nothing is left for a restart.
    expect(await open.request('apple', send)).toBeUndefined();
    expect(send).toHaveBeenCalledTimes(2);
    await photos().settle();
    expect(notify).not.toHaveBeenCalled();
  });

  test('notifies the user of an unfinished request after a restart', async () => {
    photos().request('apple', () => new Promise(() => {}));
    // Lets the operation reach storage before the simulated restart.
    await jest.advanceTimersByTimeAsync(0);
    for (const _start of ['first', 'second']) await photos().settle();
    expect(notify.mock.calls).toEqual([[undefined, 'apple']]);
  });

  test('a queued request is not sent after another user has signed in', async () => {
    let response: (value?: object) => void = () => {};
    // Inside the executor, `doneResponse` is the promise's resolve function and shadows the
    // constant that is later passed to `response`.
    send.mockReturnValueOnce(new Promise((doneResponse) => (response = doneResponse)));
    const order = start();
    order.request('apple', send);
    const next = order.request('pear', send);
    await jest.advanceTimersByTimeAsync(0);
    userId = 'somebody else';
    response(doneResponse);
    expect(await next).toBeUndefined();
    expect(send).toHaveBeenCalledTimes(1);
    userId = 'buyer';
  });

  test('a request waits only for pending operations with the same subject, such as the same order', async () => {
    const order = start({
      name: 'order',
      fetchOutcome,
      notify,
      subjectOf: (asked) => asked.split(' ')[0]!,
    });
    fetchOutcome.mockReturnValue(new Promise(() => {}));
    // The check of its outcome never ends, which blocks the subject "apple". "pear" passes, but
    // "apple green" stays queued, so `send` runs twice.
    order.request('apple red', send);
    await jest.advanceTimersByTimeAsync(0);
    send.mockResolvedValue(doneResponse);
    expect(await order.request('pear', send)).toBe(doneResponse);
    order.request('apple green', send);
    await jest.advanceTimersByTimeAsync(0);
    expect(send).toHaveBeenCalledTimes(2);
  });

  test('pending outcomes are fetched one at a time', async () => {
    const order = start({
      name: 'order',
      fetchOutcome,
      notify,
      subjectOf: (asked) => asked,
    });
    for (const name of ['apple', 'pear', 'plum']) await order.request(name, send);
    // `mockReset` also clears the calls made by the three requests. The check of "apple" then
    // hangs, so those of "pear" and "plum" don't start.
    fetchOutcome.mockReset().mockReturnValue(new Promise(() => {}));
    order.settle();
    await jest.advanceTimersByTimeAsync(0);
    expect(fetchOutcome.mock.calls).toEqual([['apple']]);
    send.mockResolvedValue(doneResponse);
    expect(await order.request('fig', send)).toBe(doneResponse);
  });

  test("if the device's storage is full, operations are kept in memory", async () => {
    mockDevice.isFull = true;
    const order = start();
    expect(await order.request('apple', send)).toBeUndefined();
    fetchOutcome.mockResolvedValue(doneResponse);
    // Shares the default subject with "apple", so it first settles that operation from memory.
    await order.request('pear', async () => doneResponse);
    expect(notify.mock.calls).toEqual([[doneResponse, 'apple']]);
  });

  test('equal requests in flight are sent only once', async () => {
    const order = start();
    await Promise.all([order.request('apple', send), order.request('apple', send)]);
    fetchOutcome.mockResolvedValue(doneResponse);
    const settling = order.settle();
    // Called before the settling check gets to the operation, so a caller is already registered.
    // The outcome goes to that caller through `earlierOutcome` instead of to `notify`, and nothing
    // is sent again.
    expect(await order.request('apple', send)).toBe(doneResponse);
    await settling;
    expect(send).toHaveBeenCalledTimes(1);
    expect(notify).not.toHaveBeenCalled();
  });
});
