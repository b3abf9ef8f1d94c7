import { mockDate } from '../../backend/mockDate';
import { AppConfig } from '../config/AppConfig';
import * as clipboard from '../platform/clipboard';
import * as links from '../platform/links';
import { briefTimeoutMs } from '../platform/safeTimeOut';
import * as shortLinkService from './shortLinkService';

const initialLinkMock = jest.spyOn(links, 'getInitialLink');
afterEach(() => {
  jest.useRealTimers();
  mockDate(0);
});
const freshProcess = (): typeof import('./launchLink') => {
  jest.resetModules();
  jest.doMock('../platform/links', () => links);
  jest.doMock('../platform/clipboard', () => clipboard);
  jest.doMock('./shortLinkService', () => shortLinkService);
  return require('./launchLink');
};

const first = 'zumivo://appLink/?screen=TimeDealScreen';
const second = 'zumivo://appLink/?screen=BestDealScreen';

test('everybody hears of the launch link that the system tells only once, and the shop opens it once', async () => {
  initialLinkMock.mockResolvedValueOnce(first).mockResolvedValue(null);
  const { clearPersistedLink, getNativeInitialUrl, takeLaunchLink } = freshProcess();
  const launchLinks = [getNativeInitialUrl(), getNativeInitialUrl(), takeLaunchLink()];
  expect(await Promise.all(launchLinks)).toEqual([first, first, first]);

  // The program lives on when the back key has ended the screen.
  initialLinkMock.mockResolvedValueOnce(second);
  expect(await takeLaunchLink()).toBe(second);
  await clearPersistedLink();
  expect(await takeLaunchLink()).toBeUndefined();
});

test('a link opens that has come after the back key had closed the first screen before the shop was open', async () => {
  initialLinkMock.mockResolvedValueOnce(null).mockResolvedValueOnce(second);
  const { getNativeInitialUrl, takeLaunchLink } = freshProcess();
  expect(await getNativeInitialUrl()).toBeUndefined();
  expect(await takeLaunchLink()).toBe(second);
});

test('a kept link opens at the next start, but not days after somebody has wanted it', async () => {
  initialLinkMock.mockResolvedValue(null);
  const { persistLink, takeLaunchLink } = freshProcess();
  await persistLink(first);
  expect(await takeLaunchLink()).toBe(first);
  const hours = 60 * 60_000;
  mockDate(23 * hours);
  expect(await takeLaunchLink()).toBe(first);
  // It is tried again, in vain.
  await persistLink(first);
  mockDate(25 * hours);
  expect(await takeLaunchLink()).toBeUndefined();
});

test('what was copied before the shop opened is kept, and later copies are left alone', async () => {
  initialLinkMock.mockResolvedValue(null);
  jest.spyOn(clipboard, 'readClipboard').mockResolvedValue(first);
  const empty = jest.spyOn(clipboard, 'writeClipboard').mockResolvedValue(true);
  const { persistClipboardLink, takeLaunchLink } = freshProcess();
  await persistClipboardLink();
  expect(empty).toHaveBeenCalledTimes(1);
  expect(await takeLaunchLink()).toBe(first);
  // An expired session brings another guest, who has been here all the time.
  await persistClipboardLink();
  expect(empty).toHaveBeenCalledTimes(1);
});

test('what was copied gives way to the link that the user has followed', async () => {
  initialLinkMock.mockResolvedValueOnce(second).mockResolvedValue(null);
  jest.spyOn(clipboard, 'readClipboard').mockResolvedValue(first);
  jest.spyOn(clipboard, 'writeClipboard').mockResolvedValue(true);
  const { getNativeInitialUrl, persistClipboardLink, takeLaunchLink } = freshProcess();
  await getNativeInitialUrl();
  await persistClipboardLink();
  expect(await takeLaunchLink()).toBe(second);
  // The shop has not opened it, and finds it once more.
  expect(await takeLaunchLink()).toBe(second);
});

test('who signs up does so by the short link that has led there, also if the start had to go on without it', async () => {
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
])('there is no launch link when the question %s', async (_label, result) => {
  jest.useFakeTimers();
  initialLinkMock.mockImplementation(result);
  const { getNativeInitialUrl } = freshProcess();
  const first = getNativeInitialUrl();
  await jest.advanceTimersByTimeAsync(2000);
  expect(await first).toBeUndefined();
  expect(await getNativeInitialUrl()).toBeUndefined();
});
