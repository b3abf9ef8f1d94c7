import { safeTimeOut } from './safeTimeOut';

test.each([
  ['comes in time', () => Promise.resolve('answer'), 'answer'],
  ['fails', () => Promise.reject(new Error('no network')), undefined],
  ['comes too late', () => new Promise((done) => setTimeout(done, 200, 'late')), undefined],
])('whoever can go on without something that %s does', async (_label, createPromise, value) => {
  expect(await safeTimeOut<unknown>(createPromise(), 50)).toBe(value);
});
