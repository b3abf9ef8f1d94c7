/*
 * These tests scroll through the real provider and reward store, with the backend call, the
 * experiment query and the modal replaced. They cover the whole path from scroll events to a
 * claim, and then what each answer does to the store, the toasts and the modal. Further cases
 * cover a change of user, a stay in the background and the stored date of the last reward.
 */
import { act, render } from '@testing-library/react-native';
import { AppAnalyticsProvider } from '../analytics/AppAnalyticsProvider';
import { BackendApis } from '../net/BackendApis';
import * as appState from '../platform/appState';
import { ToastStore } from '../stores/ToastStore';
import { UserStore } from '../stores/UserStore';
import { injectedScrollHandler } from './AppBrowsingRewardContext';
import { AppBrowsingRewardProvider } from './AppBrowsingRewardProvider';
import { BrowsingRewardStore } from './useBrowsingRewardStore';

jest.mock('./BrowsingMissionRewardModal', () => ({
  // Renders plain text or `false`, so `toJSON()` gives either 'congratulations' or `null`.
  BrowsingMissionRewardModal: ({ visible }: { visible: boolean }) => visible && 'congratulations',
}));
jest.mock('react-relay', () => ({
  ...jest.requireActual('react-relay'),
  // The environment can be undefined because the mocked `fetchQuery` ignores its arguments.
  useRelayEnvironment: () => undefined,
  fetchQuery: () => ({
    subscribe({ next }: { next: (response: object) => void }) {
      // Answers synchronously on subscribing, and puts the user in the group that can earn the
      // reward.
      next({ experiment: { key: 'browsing', value: 'b' } });
      return { unsubscribe() {} };
    },
  }),
}));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

async function scroll(seconds: number) {
  for (let second = 0; second < seconds; second++) {
    // Four events and then one second of clock time make up one second of scrolling, so
    // `scroll(30)` sends 120 events.
    for (let events = 0; events < 4; events++) injectedScrollHandler.onScroll();
    await act(() => jest.advanceTimersByTimeAsync(1000));
  }
}

test('claims the reward again after more scrolling if no response arrived', async () => {
  UserStore.changeUserInfo({ _id: 'me' });
  const grovioGiveReward = jest.spyOn(BackendApis, 'grovioGiveReward').mockResolvedValue(undefined);
  render(<AppBrowsingRewardProvider />);
  await scroll(30);
  // The number of calls is left open here, since the provider wraps the request in `retryOnce`.
  expect(grovioGiveReward).toHaveBeenCalled();
  expect(BrowsingRewardStore.lastRewardedAt).toBeNull();

  // The reset also clears the call count, so the counts below start from zero.
  grovioGiveReward.mockReset().mockResolvedValue({ status: 200 });
  // Ten seconds are enough because a lost response sets the countdown to 10, not to the full 30.
  await scroll(10);
  expect(BrowsingRewardStore.lastRewardedAt).not.toBeNull();
  // Longer than a full countdown, to show that a paid reward stops further claims.
  await scroll(40);
  expect(grovioGiveReward).toHaveBeenCalledTimes(1);

  // Another user signs in on the same phone, and has no reward yet.
  await act(async () => UserStore.changeUserInfo({ _id: 'you' }));
  await scroll(30);
  expect(grovioGiveReward).toHaveBeenCalledTimes(2);
});

test("doesn't claim the reward again after a refusal", async () => {
  UserStore.changeUserInfo({ _id: 'me' });
  const grovioGiveReward = jest
    .spyOn(BackendApis, 'grovioGiveReward')
    .mockResolvedValue({ status: 400 });
  render(<AppBrowsingRewardProvider />);
  // Enough time for three full countdowns, yet the refusal allows only one claim and one toast.
  await scroll(90);
  expect(grovioGiveReward).toHaveBeenCalledTimes(1);
  expect(ToastStore.toasts).toHaveLength(1);
});

test.each([
  ['congratulates the user when the reward is paid', 200, 'congratulations', 0],
  ['shows a toast if the reward was already paid today', 202, null, 1],
])('%s', async (_label, status, expectedModal, toasts) => {
  UserStore.changeUserInfo({ _id: 'me' });
  jest.spyOn(BackendApis, 'grovioGiveReward').mockResolvedValue({ status });
  const { toJSON } = render(<AppBrowsingRewardProvider />);
  await scroll(30);
  expect(toJSON()).toEqual(expectedModal);
  expect(ToastStore.toasts).toHaveLength(toasts);
});

test.each([
  ['continues after a short absence', 20, 20],
  ['starts again after a longer absence', 40, 30],
])('the countdown %s', async (_label, seconds, secondsLeft) => {
  const listen = jest.spyOn(appState, 'onAppStateChange').mockReturnValue(() => {});
  UserStore.changeUserInfo({ _id: 'me' });
  render(<AppBrowsingRewardProvider />);
  await scroll(10);
  // The provider's own listener, taken from the mock so that the test can send app states by hand.
  const changeAppState = listen.mock.lastCall![0];
  changeAppState('background');
  await act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
  await act(async () => changeAppState('active'));
  // Ten seconds of scrolling leave 20 of 30. An absence of 20 seconds keeps them, while 40 exceeds
  // the limit of 30 seconds and restores the full 30.
  expect(BrowsingRewardStore.secondsLeftUntilReward).toBe(secondsLeft);
});

test('reports the experiment group to the analytics', () => {
  const updateUserProperty = jest.fn();
  UserStore.changeUserInfo({ _id: 'me' });
  render(
    <AppAnalyticsProvider analyticsCore={{ updateUserProperty } as never}>
      <AppBrowsingRewardProvider />
    </AppAnalyticsProvider>,
  );
  expect(updateUserProperty).toHaveBeenCalledWith({ browsing: 'b' });
});

test.each([
  ['this version', '{"lastRewardedAt":"2026-05-01"}'],
  ['an earlier version', '{"state":{"lastRewardedAt":"2026-05-01"},"version":0}'],
])('reads the date of the last reward in the storage format of %s', async (_, record) => {
  // A fresh module registry imitates an app restart. The record must be written before the store
  // is loaded, which is why the modules are required here.
  await jest.isolateModulesAsync(async () => {
    const { deviceKeys } = require('../platform/deviceKeys');
    const { writeStored } = require('../platform/storage');
    await writeStored(deviceKeys.browsingReward, record);
    const { BrowsingRewardStore: restarted } = require('./useBrowsingRewardStore');
    await act(() => jest.advanceTimersByTimeAsync(0));
    expect(restarted.lastRewardedAt).toBe('2026-05-01');
  });
});
