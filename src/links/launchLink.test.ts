import * as links from '../platform/links';

const ask = jest.spyOn(links, 'getInitialLink');
const freshProcess = (): typeof import('./launchLink') => {
  jest.resetModules();
  jest.doMock('../platform/links', () => links);
  return require('./launchLink');
};

test('the system is asked once for the link that launched the application', async () => {
  ask.mockResolvedValue('zumivo://appLink');
  const { getNativeInitialUrl } = freshProcess();
  expect(await getNativeInitialUrl()).toBe('zumivo://appLink');
  expect(await getNativeInitialUrl()).toBe('zumivo://appLink');
  expect(ask).toHaveBeenCalledTimes(1);
});

test.each([
  ['fails', () => Promise.reject(new Error('no activity'))],
  ['takes too long', () => new Promise<string>((done) => setTimeout(done, 1500, 'zumivo://late'))],
])('there is no launch link when the question %s', async (_case, answer) => {
  jest.useFakeTimers();
  ask.mockImplementation(answer);
  const { getNativeInitialUrl } = freshProcess();
  const first = getNativeInitialUrl();
  await jest.advanceTimersByTimeAsync(2000);
  expect(await first).toBeUndefined();
  expect(await getNativeInitialUrl()).toBeUndefined();
});
