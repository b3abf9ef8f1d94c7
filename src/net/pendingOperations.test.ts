import { createPendingOperation } from './pendingOperations';
import { outcomeUnknownMs } from './timeouts';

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

type Kind = Parameters<typeof createPendingOperation<string, object>>[0];

/** The application as it opens: it knows no more than the device. */
function start(kind: Kind = { name: 'order', fetchOutcome, notify }) {
  const { fetch } = globalThis;
  let opened = createPendingOperation;
  jest.isolateModules(() => {
    require('./requestSession').provideRequestSession({ userId: () => userId });
    opened = require('./pendingOperations').createPendingOperation;
  });
  // The packages of the phone put their own in its place each time.
  Object.defineProperty(globalThis, 'fetch', { value: fetch, configurable: true, writable: true });
  return opened<string, object>(kind);
}

beforeEach(() => {
  for (const each of [fetchOutcome, notify, send]) each.mockReset().mockResolvedValue(undefined);
  Object.assign(mockDevice, { kept: new Map(), isFull: false });
});

describe('a request', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  const doneResponse = { status: 200 };
  const refused = { status: 400 };
  const changed = { status: 2000 };

  test.each([
    ['is done', doneResponse, undefined, doneResponse],
    ['is refused', refused, undefined, refused],
    ["is done, in a word of the backend's own", changed, undefined, changed],
    ['gets lost, and the backend has done it', undefined, doneResponse, doneResponse],
    [
      'makes the server fail, and the backend has done it',
      { status: 500 },
      doneResponse,
      doneResponse,
    ],
    ['gets lost, and the backend has not done it yet', undefined, 'not done', undefined],
    ['gets lost, and the session expires', undefined, { status: 401 }, undefined],
    ['gets lost, and the backend is silent', undefined, undefined, undefined],
  ])('that %s', async (_label, response, expectedOutcome, outcome) => {
    send.mockImplementation(async () => {
      expect([...mockDevice.kept.values()].join()).toContain('apple');
      return response;
    });
    fetchOutcome.mockResolvedValue(expectedOutcome);
    const order = start();
    expect(await order.request('apple', send)).toBe(outcome);
    expect(await order.pending()).toEqual(outcome ? [] : ['apple']);

    // As long as nobody knows, it isn't sent again.
    await order.request('apple', send);
    expect(send).toHaveBeenCalledTimes(outcome ? 2 : 1);
  });

  test('"not done" counts when the work can no longer be running, and then the buyer is told', async () => {
    fetchOutcome.mockResolvedValue('not done');
    const order = start();
    await order.request('apple', send);
    await jest.advanceTimersByTimeAsync(outcomeUnknownMs - 1000);
    expect(await order.settle()).toEqual(['apple']);
    expect(notify).not.toHaveBeenCalled();
    await jest.advanceTimersByTimeAsync(1000);
    expect(notify.mock.calls).toEqual([['not done', 'apple']]);
    send.mockResolvedValue(doneResponse);
    expect(await order.request('apple', send)).toBe(doneResponse);
  });

  test('a refusal has ended the request: the first "not done" counts at once, with the reason, also after a restart', async () => {
    const order = start();
    const refuse = (name: string) =>
      order.request(name, async (saveRefusal) => saveRefusal(refused));
    for (const name of ['apple', 'pear']) expect(await refuse(name)).toBeUndefined();
    fetchOutcome.mockImplementation(async (name) => (name === 'apple' ? doneResponse : 'not done'));
    await jest.advanceTimersByTimeAsync(10_000);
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

  test('a phone that falls asleep while it sends does not take "not done" for certain when it wakes', async () => {
    fetchOutcome.mockResolvedValue('not done');
    send.mockImplementation(async () => {
      jest.setSystemTime(Date.now() + 2 * outcomeUnknownMs);
      return undefined;
    });
    const order = start();
    expect(await order.request('apple', send)).toBeUndefined();
    expect(await order.settle()).toEqual(['apple']);
    expect(await start().settle()).toEqual(['apple']);
  });

  test('what was asked outlives the application, for the one who has asked', async () => {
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

  test('an answer that comes when somebody else has signed in waits for the one who has asked', async () => {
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

  test('what nobody can ask about is sent once a press, and told once if the application ends meanwhile', async () => {
    const photos = () => start({ name: 'photos', notify });
    const open = photos();
    expect(await open.request('apple', send)).toBeUndefined();
    expect(await open.request('apple', send)).toBeUndefined();
    expect(send).toHaveBeenCalledTimes(2);
    await photos().settle();
    expect(notify).not.toHaveBeenCalled();

    photos().request('apple', () => new Promise(() => {}));
    await jest.advanceTimersByTimeAsync(0);
    for (const _start of ['first', 'second']) await photos().settle();
    expect(notify.mock.calls).toEqual([[undefined, 'apple']]);
  });

  test('what waits for an earlier request is sent for nobody else', async () => {
    let response: (value?: object) => void = () => {};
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

  test('an unknown outcome delays only requests for the same subject', async () => {
    const order = start({
      name: 'order',
      fetchOutcome,
      notify,
      subjectOf: (asked) => asked.split(' ')[0]!,
    });
    fetchOutcome.mockReturnValue(new Promise(() => {}));
    order.request('apple red', send);
    await jest.advanceTimersByTimeAsync(0);
    send.mockResolvedValue(doneResponse);
    expect(await order.request('pear', send)).toBe(doneResponse);
    order.request('apple green', send);
    await jest.advanceTimersByTimeAsync(0);
    expect(send).toHaveBeenCalledTimes(2);
  });

  test('pending outcomes are fetched one at a time, and delay no request', async () => {
    const order = start({
      name: 'order',
      fetchOutcome,
      notify,
      subjectOf: (asked) => asked,
    });
    for (const name of ['apple', 'pear', 'plum']) await order.request(name, send);
    fetchOutcome.mockReset().mockReturnValue(new Promise(() => {}));
    order.settle();
    await jest.advanceTimersByTimeAsync(0);
    expect(fetchOutcome.mock.calls).toEqual([['apple']]);
    send.mockResolvedValue(doneResponse);
    expect(await order.request('fig', send)).toBe(doneResponse);
  });

  test('a device that is full stops nobody, and nothing is forgotten before the application closes', async () => {
    mockDevice.isFull = true;
    const order = start();
    expect(await order.request('apple', send)).toBeUndefined();
    fetchOutcome.mockResolvedValue(doneResponse);
    await order.request('pear', async () => doneResponse);
    expect(notify.mock.calls).toEqual([[doneResponse, 'apple']]);
  });

  test('who presses twice, or again before being told, gets the one outcome', async () => {
    const order = start();
    await Promise.all([order.request('apple', send), order.request('apple', send)]);
    fetchOutcome.mockResolvedValue(doneResponse);
    const settling = order.settle();
    expect(await order.request('apple', send)).toBe(doneResponse);
    await settling;
    expect(send).toHaveBeenCalledTimes(1);
    expect(notify).not.toHaveBeenCalled();
  });
});
