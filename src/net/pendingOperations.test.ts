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

const ask = jest.fn();
const tell = jest.fn();
const send = jest.fn();
let userId = 'buyer';

type Kind = Parameters<typeof createPendingOperation<string, object>>[0];

/** The application as it opens: it knows no more than the device. */
function start(kind: Kind = { name: 'order', fetchOutcome: ask, notify: tell }) {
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
  for (const each of [ask, tell, send]) each.mockReset().mockResolvedValue(undefined);
  Object.assign(mockDevice, { kept: new Map(), isFull: false });
});

describe('a request', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  const done = { status: 200 };
  const refused = { status: 400 };
  const changed = { status: 2000 };

  test.each([
    ['is done', done, undefined, done],
    ['is refused', refused, undefined, refused],
    ["is done, in a word of the backend's own", changed, undefined, changed],
    ['gets lost, and the backend has done it', undefined, done, done],
    ['makes the server fail, and the backend has done it', { status: 500 }, done, done],
    ['gets lost, and the backend has not done it yet', undefined, 'not done', undefined],
    ['gets lost, and the session expires', undefined, { status: 401 }, undefined],
    ['gets lost, and the backend is silent', undefined, undefined, undefined],
  ])('that %s', async (_case, answer, word, outcome) => {
    send.mockImplementation(async () => {
      expect([...mockDevice.kept.values()].join()).toContain('apple');
      return answer;
    });
    ask.mockResolvedValue(word);
    const order = start();
    expect(await order.request('apple', send)).toBe(outcome);
    expect(await order.pending()).toEqual(outcome ? [] : ['apple']);

    // As long as nobody knows, it isn't sent again.
    await order.request('apple', send);
    expect(send).toHaveBeenCalledTimes(outcome ? 2 : 1);
  });

  test('"not done" counts when the work can no longer be running, and then the buyer is told', async () => {
    ask.mockResolvedValue('not done');
    const order = start();
    await order.request('apple', send);
    await jest.advanceTimersByTimeAsync(outcomeUnknownMs - 1000);
    expect(await order.settle()).toEqual(['apple']);
    expect(tell).not.toHaveBeenCalled();
    await jest.advanceTimersByTimeAsync(1000);
    expect(tell.mock.calls).toEqual([['not done', 'apple']]);
    send.mockResolvedValue(done);
    expect(await order.request('apple', send)).toBe(done);
  });

  test('a refusal has ended the request: the first "not done" counts at once, with the reason, also after a restart', async () => {
    const order = start();
    const refuse = (name: string) =>
      order.request(name, async (keepRefusal) => keepRefusal(refused));
    for (const name of ['apple', 'pear']) expect(await refuse(name)).toBeUndefined();
    ask.mockImplementation(async (name) => (name === 'apple' ? done : 'not done'));
    await jest.advanceTimersByTimeAsync(10_000);
    expect(tell.mock.calls).toEqual([
      [done, 'apple'],
      [refused, 'pear'],
    ]);

    ask.mockResolvedValue(undefined);
    await refuse('plum');
    ask.mockResolvedValue('not done');
    await start().settle();
    expect(tell).toHaveBeenLastCalledWith(refused, 'plum');
  });

  test('a phone that falls asleep while it sends does not take "not done" for certain when it wakes', async () => {
    ask.mockResolvedValue('not done');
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
    ask.mockResolvedValue(done);
    userId = 'somebody else';
    const order = start();
    expect(await order.settle()).toEqual([]);
    userId = 'buyer';
    expect(await order.pending()).toEqual(['apple']);
    expect(tell).not.toHaveBeenCalled();
    expect(await order.settle()).toEqual([]);
    expect(tell.mock.calls).toEqual([[done, 'apple']]);
    expect(await start().pending()).toEqual([]);
  });

  test('an answer that comes when somebody else has signed in waits for the one who has asked', async () => {
    const order = start();
    send.mockImplementation(async () => {
      userId = 'somebody else';
      return done;
    });
    expect(await order.request('apple', send)).toBeUndefined();
    expect(await order.pending()).toEqual([]);
    userId = 'buyer';
    ask.mockResolvedValue(done);
    await order.settle();
    expect(tell.mock.calls).toEqual([[done, 'apple']]);
  });

  test('what nobody can ask about is sent once a press, and told once if the application ends meanwhile', async () => {
    const photos = () => start({ name: 'photos', notify: tell });
    const open = photos();
    expect(await open.request('apple', send)).toBeUndefined();
    expect(await open.request('apple', send)).toBeUndefined();
    expect(send).toHaveBeenCalledTimes(2);
    await photos().settle();
    expect(tell).not.toHaveBeenCalled();

    photos().request('apple', () => new Promise(() => {}));
    await jest.advanceTimersByTimeAsync(0);
    for (const _start of ['first', 'second']) await photos().settle();
    expect(tell.mock.calls).toEqual([[undefined, 'apple']]);
  });

  test('what waits for an earlier request is sent for nobody else', async () => {
    let answer: (value?: object) => void = () => {};
    send.mockReturnValueOnce(new Promise((done) => (answer = done)));
    const order = start();
    order.request('apple', send);
    const next = order.request('pear', send);
    await jest.advanceTimersByTimeAsync(0);
    userId = 'somebody else';
    answer(done);
    expect(await next).toBeUndefined();
    expect(send).toHaveBeenCalledTimes(1);
    userId = 'buyer';
  });

  test('an unknown outcome delays only requests for the same subject', async () => {
    const order = start({
      name: 'order',
      fetchOutcome: ask,
      notify: tell,
      subjectOf: (asked) => asked.split(' ')[0]!,
    });
    ask.mockReturnValue(new Promise(() => {}));
    order.request('apple red', send);
    await jest.advanceTimersByTimeAsync(0);
    send.mockResolvedValue(done);
    expect(await order.request('pear', send)).toBe(done);
    order.request('apple green', send);
    await jest.advanceTimersByTimeAsync(0);
    expect(send).toHaveBeenCalledTimes(2);
  });

  test('pending outcomes are fetched one at a time, and delay no request', async () => {
    const order = start({
      name: 'order',
      fetchOutcome: ask,
      notify: tell,
      subjectOf: (asked) => asked,
    });
    for (const name of ['apple', 'pear', 'plum']) await order.request(name, send);
    ask.mockReset().mockReturnValue(new Promise(() => {}));
    order.settle();
    await jest.advanceTimersByTimeAsync(0);
    expect(ask.mock.calls).toEqual([['apple']]);
    send.mockResolvedValue(done);
    expect(await order.request('fig', send)).toBe(done);
  });

  test('a device that is full stops nobody, and nothing is forgotten before the application closes', async () => {
    mockDevice.isFull = true;
    const order = start();
    expect(await order.request('apple', send)).toBeUndefined();
    ask.mockResolvedValue(done);
    await order.request('pear', async () => done);
    expect(tell.mock.calls).toEqual([[done, 'apple']]);
  });

  test('who presses twice, or again before being told, gets the one outcome', async () => {
    const order = start();
    await Promise.all([order.request('apple', send), order.request('apple', send)]);
    ask.mockResolvedValue(done);
    const settling = order.settle();
    expect(await order.request('apple', send)).toBe(done);
    await settling;
    expect(send).toHaveBeenCalledTimes(1);
    expect(tell).not.toHaveBeenCalled();
  });
});
