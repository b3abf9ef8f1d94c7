import { waitFor } from '@testing-library/react-native';
import { setDateOffset } from '../../backend/setDateOffset';
import { testBackend } from '../../backend/startTestBackend';
import { AppConfig } from '../config/AppConfig';
import { mainStack } from '../navigation/mainStack';
import { restartApp } from '../platform/appRuntime';
import { deviceKeys } from '../platform/deviceKeys';
import { alert } from '../platform/dialogs';
import { answerDialog } from '../platform/pressInTest';
import { readStored } from '../platform/storage';
import { ToastStore } from '../stores/ToastStore';
import { UserStore } from '../stores/UserStore';
import { LinkError } from './LinkError';
import { resolveLink } from './linkRequests';
import {
  createLinkOpeningCheck,
  holdLinks,
  listenForLinks,
  receiveDeferredLink,
  receiveLink,
  receiveNotificationLink,
  restartAndReopenLink,
  startOpeningLinks,
  stopOpeningLinks,
} from './pendingLink';

jest.mock('../platform/appRuntime', () => ({ restartApp: jest.fn() }));
jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));

const backend = testBackend();
const first = 'zumivo://appLink/?screen=TimeDealScreen';
const second = 'zumivo://appLink/?screen=BestDealScreen';
const readPersistedLink = () => readStored(deviceKeys.dynamicLink);
const open = jest.fn(async (_link: string) => {});
const openLongForm = async (link: string) => open(await resolveLink(link));
const opened = () => open.mock.calls.map(([link]) => link);
beforeEach(() => {
  stopOpeningLinks();
  open.mockReset().mockResolvedValue();
});

let time = 0;
/** Receives a link. `ms` is the time since the previous link. */
function receive(link: string, ms = 3000) {
  time += ms;
  setDateOffset(time);
  return receiveLink(link);
}

test('ignores links without params, and duplicates within three seconds', async () => {
  startOpeningLinks(openLongForm);
  await receive('zumivo://');
  await receive(first);
  await receive(encodeURIComponent(first), 2900);
  expect(opened()).toEqual([first]);
  await receive(first, 100);
  expect(opened()).toEqual([first, first]);
});

test("doesn't mistake a notification's link for a duplicate of the previous link", async () => {
  startOpeningLinks(openLongForm);
  await receive(first);
  await receiveNotificationLink(second);
  // The system may deliver the notification's link a second time.
  await receive(second, 100);
  await receiveNotificationLink(second);
  expect(opened()).toEqual([first, second]);
});

test('opens only the latest of the links received during start-up', async () => {
  const prepare = jest.fn();
  listenForLinks(prepare);
  await receive('zumivo://');
  expect(prepare).not.toHaveBeenCalled();
  await receive(first);
  await receive(second);
  expect(prepare).toHaveBeenCalled();
  expect(await readPersistedLink()).toBe(second);

  expect(startOpeningLinks(open)()).toBe(true);
  await waitFor(() => expect(opened()).toEqual([second]));
  await receive(first);
  await receiveDeferredLink(second);
  expect(opened()).toEqual([second, first]);
  expect(await readPersistedLink()).toBeNull();
  stopOpeningLinks();
  expect(startOpeningLinks(open)()).toBe(false);
});

test("doesn't persist links from payment services", async () => {
  await receive('zumivo://pay?pg_token=secret');
  expect(await readPersistedLink()).toBeNull();
  startOpeningLinks(open);
});

test('persists the latest link during an automatic restart', async () => {
  let isOpen = true;
  jest.spyOn(mainStack, 'createOpenCheck').mockReturnValue(() => isOpen);
  startOpeningLinks(open);
  await receive(first);
  jest.mocked(restartApp).mockImplementationOnce(async () => {
    expect(await readPersistedLink()).toBe(first);
    await receive(second);
    expect(await readPersistedLink()).toBe(second);
    throw new Error('the update is broken');
  });
  await restartAndReopenLink();
  expect(restartApp).toHaveBeenCalledTimes(1);
  await waitFor(() => expect(opened()).toEqual([first, second]));

  const goOn = await holdLinks();
  expect(await readPersistedLink()).toBe(second);
  goOn();
  await waitFor(async () => expect(await readPersistedLink()).toBeNull());
  expect(opened()).toHaveLength(2);

  // The user has closed the screen that the link opened, so the link isn't opened again.
  isOpen = false;
  const discard = await holdLinks();
  expect(await readPersistedLink()).toBeNull();
  discard();
});

test('offers a retry if the short link service fails, but not if the link is unknown or expired', async () => {
  const response = await fetch(AppConfig.shortLinkUrl, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ link: first }),
  });
  const { shortLink } = await response.json();
  startOpeningLinks(openLongForm);
  await backend.callLocalApi('rules', {
    path: new URL(shortLink).pathname.slice(6),
    status: 500,
    times: 1,
  });
  await receive(shortLink);
  expect(opened()).toEqual([]);
  expect(await readPersistedLink()).toBe(shortLink);
  await answerDialog('다시 시도');
  await waitFor(() => expect(opened()).toEqual([first]));
  expect(await readPersistedLink()).toBeNull();
  expect(ToastStore.toasts).toEqual([]);

  await backend.callLocalApi('rules', { path: '/expired', status: 410 });
  for (const name of ['unheard', 'expired']) {
    jest.mocked(alert).mockClear();
    await receive(`${AppConfig.shortLinkUrl}/${name}`);
    expect(jest.mocked(alert).mock.calls.map(([title]) => title)).toEqual(['열 수 없는 링크예요']);
    expect(await readPersistedLink()).toBeNull();
  }
  // A failed link doesn't block a valid one that follows at once.
  await receive(second, 500);
  expect(opened()).toEqual([first, second]);
});

test('stops opening a link when another link arrives or `holdLinks` is called', async () => {
  const resolvers: (() => void)[] = [];
  const openChecks: (() => boolean)[] = [];
  open.mockImplementation(() => {
    openChecks.push(createLinkOpeningCheck());
    return new Promise((resolve) => resolvers.push(resolve));
  });
  startOpeningLinks(open);
  receive(first);
  await waitFor(() => expect(opened()).toEqual([first]));
  receive(second);
  await waitFor(() => expect(opened()).toEqual([first, second]));
  resolvers[0]!();
  expect(openChecks.map((canOpen) => canOpen())).toEqual([false, true]);

  const goOn = await holdLinks();
  expect(openChecks[1]!()).toBe(false);
  expect(await readPersistedLink()).toBe(second);
  goOn();
  await waitFor(() => expect(opened()).toEqual([first, second, second]));
  resolvers[2]!();
  await waitFor(async () => expect(await readPersistedLink()).toBeNull());
});

test("doesn't open a link again after the user has closed the error dialog", async () => {
  startOpeningLinks(open);
  open.mockRejectedValue(new LinkError('unanswered'));
  await receive(first);
  await answerDialog('닫기');
  const goOn = await holdLinks();
  expect(await readPersistedLink()).toBeNull();
  goOn();

  await receive(second);
  open.mockReset().mockResolvedValue();
  (await holdLinks())();
  await waitFor(() => expect(opened()).toEqual([second]));
  await answerDialog('다시 시도');
  expect(opened()).toEqual([second]);
});

test('shows no error if the short link service fails while the user is paying', async () => {
  startOpeningLinks(openLongForm);
  await backend.callLocalApi('rules', { path: '/late', status: 500, hold: true });
  const opening = receive(`${AppConfig.shortLinkUrl}/late`);
  await backend.waitUntilHeld('/late');
  jest.mocked(alert).mockClear();
  UserStore.setRouteNameRef({ current: 'KakaoPayScreen' });
  await backend.clearRules();
  await opening;
  UserStore.setRouteNameRef({ current: '' });
  expect(alert).not.toHaveBeenCalled();
});
