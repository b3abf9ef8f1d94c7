import { setDateOffset } from '../../backend/setDateOffset';
import { AppConfig } from '../config/AppConfig';
import * as clipboard from '../platform/clipboard';
import * as links from '../platform/links';
import { briefTimeoutMs } from '../platform/safeTimeOut';
import * as shortLinkService from './shortLinkService';

const initialLinkMock = jest.spyOn(links, 'takeInitialLink');
afterEach(() => {
  jest.useRealTimers();
  setDateOffset(0);
});
const freshProcess = (): typeof import('./launchLink') & typeof import('./persistedLink') => {
  jest.resetModules();
  jest.doMock('../platform/links', () => links);
  jest.doMock('../platform/clipboard', () => clipboard);
  jest.doMock('./shortLinkService', () => shortLinkService);
  return { ...require('./launchLink'), ...require('./persistedLink') };
};

const first = 'zumivo://appLink/?screen=TimeDealScreen';
const second = 'zumivo://appLink/?screen=BestDealScreen';

test('returns the same launch link until it has been opened', async () => {
  initialLinkMock.mockResolvedValueOnce(first).mockResolvedValue(null);
  const { clearPersistedLink, getNativeInitialUrl, takeLaunchLink } = freshProcess();
  const launchLinks = [getNativeInitialUrl(), getNativeInitialUrl(), takeLaunchLink()];
  expect(await Promise.all(launchLinks)).toEqual([first, first, first]);

  // The back key closes the app's window, but the process stays alive. The next launch can contain another link.
  initialLinkMock.mockResolvedValueOnce(second);
  expect(await takeLaunchLink()).toBe(second);
  await clearPersistedLink();
  expect(await takeLaunchLink()).toBeUndefined();
});

test('returns the link of the second launch if the first launch had no link', async () => {
  initialLinkMock.mockResolvedValueOnce(null).mockResolvedValueOnce(second);
  const { getNativeInitialUrl, takeLaunchLink } = freshProcess();
  expect(await getNativeInitialUrl()).toBeUndefined();
  expect(await takeLaunchLink()).toBe(second);
});

test('discards a persisted link after a day', async () => {
  initialLinkMock.mockResolvedValue(null);
  const { persistLink, takeLaunchLink } = freshProcess();
  await persistLink(first);
  expect(await takeLaunchLink()).toBe(first);
  const hours = 60 * 60_000;
  setDateOffset(23 * hours);
  expect(await takeLaunchLink()).toBe(first);
  // Persisting the link again doesn't extend its lifetime.
  await persistLink(first);
  setDateOffset(25 * hours);
  expect(await takeLaunchLink()).toBeUndefined();
});

test('persists a link from the clipboard only during start-up', async () => {
  initialLinkMock.mockResolvedValue(null);
  jest.spyOn(clipboard, 'readClipboard').mockResolvedValue(first);
  const empty = jest.spyOn(clipboard, 'writeClipboard').mockResolvedValue(true);
  const { persistClipboardLink, takeLaunchLink } = freshProcess();
  await persistClipboardLink();
  expect(empty).toHaveBeenCalledTimes(1);
  expect(await takeLaunchLink()).toBe(first);
  // The app calls `persistClipboardLink` again if the session expires.
  await persistClipboardLink();
  expect(empty).toHaveBeenCalledTimes(1);
});

test('prefers the launch link to a link from the clipboard', async () => {
  initialLinkMock.mockResolvedValueOnce(second).mockResolvedValue(null);
  jest.spyOn(clipboard, 'readClipboard').mockResolvedValue(first);
  jest.spyOn(clipboard, 'writeClipboard').mockResolvedValue(true);
  const { getNativeInitialUrl, persistClipboardLink, takeLaunchLink } = freshProcess();
  await getNativeInitialUrl();
  await persistClipboardLink();
  expect(await takeLaunchLink()).toBe(second);
  // Returned again, because the link hasn't been opened yet.
  expect(await takeLaunchLink()).toBe(second);
});

test('expands a short link during the sign-up if the first attempt has timed out', async () => {
  jest.useFakeTimers();
  const short = `${AppConfig.shortLinkUrl}/team`;
  initialLinkMock.mockResolvedValueOnce(short).mockResolvedValue(null);
  const resolveAfter = (ms: number) =>
    new Promise<string>((resolve) => setTimeout(resolve, ms, first));
  const expand = jest
    .spyOn(shortLinkService, 'expandShortLink')
    .mockReturnValueOnce(resolveAfter(2 * briefTimeoutMs));
  const {
    getNativeInitialUrl,
    readSignUpLinkParams: readSignUpLink,
    takeLaunchLink,
  } = freshProcess();
  const atStart = getNativeInitialUrl();
  await jest.advanceTimersByTimeAsync(briefTimeoutMs);
  expect(await atStart).toBe(short);
  await takeLaunchLink();
  expand.mockReturnValueOnce(resolveAfter(100));
  const atSignUp = readSignUpLink();
  await jest.advanceTimersByTimeAsync(100);
  expect(await atSignUp).toEqual({ screen: 'TimeDealScreen' });
});

test.each([
  ['fails', () => Promise.reject(new Error('no activity'))],
  [
    'takes too long',
    () => new Promise<string>((resolve) => setTimeout(resolve, 1500, 'zumivo://late')),
  ],
])('returns no launch link if the request to the system %s', async (_label, result) => {
  jest.useFakeTimers();
  initialLinkMock.mockImplementation(result);
  const { getNativeInitialUrl } = freshProcess();
  const first = getNativeInitialUrl();
  await jest.advanceTimersByTimeAsync(2000);
  expect(await first).toBeUndefined();
  expect(await getNativeInitialUrl()).toBeUndefined();
});
