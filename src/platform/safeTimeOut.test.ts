import { safeTimeOut } from './safeTimeOut';

test.each([
  [
    'returns the value of a promise that resolves in time',
    () => Promise.resolve('answer'),
    'answer',
  ],
  [
    'returns undefined for a promise that rejects',
    () => Promise.reject(new Error('no network')),
    undefined,
  ],
  [
    'returns undefined for a promise that is too slow',
    () => new Promise((done) => setTimeout(done, 200, 'late')),
    undefined,
  ],
])('%s', async (_label, createPromise, value) => {
  expect(await safeTimeOut<unknown>(createPromise(), 50)).toBe(value);
});
