import { safeTimeOut } from './safeTimeOut';

test.each([
  ['resolves in time', () => Promise.resolve('answer'), 'answer'],
  ['rejects', () => Promise.reject(new Error('no network')), undefined],
  ['is too slow', () => new Promise((done) => setTimeout(done, 200, 'late')), undefined],
])(
  'returns the value, or undefined, for a promise that %s',
  async (_label, createPromise, value) => {
    expect(await safeTimeOut<unknown>(createPromise(), 50)).toBe(value);
  },
);
