/*
 * Presses switches on the settings screen and checks what remains after a request succeeds, fails
 * or is still in flight. The pedometer tests mock the API and the step counter, while the consent
 * tests sign in to a test backend and set rules for its paths. The legal notice is looked for in
 * `FirstImpressionModalHost`, since it has to appear outside the settings too.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import { press } from '../platform/pressInTest';
import { StepCounterModule } from '../stores/StepCounterModule';
import { signInForTest } from '../stores/signInForTest';
import { ToastStore } from '../stores/ToastStore';
import { UserStore } from '../stores/UserStore';
import { FirstImpressionModalHost } from '../welcome/FirstImpressionModalHost';
import { NotificationSettings } from './NotificationSettings';

const backend = testBackend();

test.each([
  ['stops when the user turns the setting off', 200, 0],
  ["restarts if the setting can't be turned off", 500, 1],
])('the pedometer %s', async (_label, status, restarts) => {
  // The setting must start as on, because only turning it off stops the counter.
  UserStore.changeUserInfo({ pushNotificationSetting: { pemziIsRunning: true } });
  jest.spyOn(BackendApis, 'recordUserNotification').mockResolvedValue({ status } as never);
  const stop = jest.spyOn(StepCounterModule, 'stop').mockReturnValue(undefined as never);
  const start = jest.spyOn(StepCounterModule, 'start').mockReturnValue(undefined as never);
  await openScreen({ NotificationSettings });
  await press('주미보 만보기');
  expect(stop).toHaveBeenCalledTimes(1);
  expect(start).toHaveBeenCalledTimes(restarts);
  // `restarts` also gives the expected switch state: after 0 restarts the setting is off, after 1
  // it is on again.
  screen.getByRole('checkbox', { name: '주미보 만보기', checked: restarts === 1 });
});

// The rule applies to the second consent only. An empty rule lets its request succeed, and `drop`
// makes it fail, so the notice must still say that the user agrees to night messages.
test.each([
  ['both consents were withdrawn', {}, '을 거부'],
  ["the second consent couldn't be withdrawn", { drop: true }, '에 동의'],
])(
  'the legal notice also appears on another screen, after %s',
  async (_label, rule, nightDecision) => {
    const path = '/users/ads-notification-settings';
    const nightPath = '/users/night-push-settings';
    await signInForTest(backend, {
      pushNotificationSetting: { receivingAdsNotification: true, receivingNightNotification: true },
    });
    // Holding the first request keeps it unanswered while the second one finishes and the screen
    // unmounts.
    await backend.callLocalApi('rules', { path, hold: true });
    await backend.callLocalApi('rules', { path: nightPath, ...rule });
    await openScreen({ NotificationSettings });
    // Both taps count, although the first request is still in flight.
    for (const name of [/광고성 정보/, /오후 9시/])
      fireEvent.press(screen.getByRole('checkbox', { name }));
    await backend.waitUntilHeld(path);
    // A dropped request is expected to arrive twice, so the test waits for the second attempt
    // before it leaves the screen.
    await backend.waitForRequests(nightPath, 'drop' in rule ? 2 : 1);
    screen.unmount();
    await openScreen({ Home: () => <FirstImpressionModalHost areTabsFocused={false} /> });
    // The night request may be saved by now, but the notice must wait for the held one.
    expect(screen.queryByText(/하셨습니다/)).toBeNull();
    // Without the rules the held request can finish, and the notice follows.
    await backend.clearRules();
    await screen.findByText('마케팅 정보 수신을 거부하셨습니다.');
    screen.getByText(`야간 마케팅 정보 수신${nightDecision}하셨습니다.`);
    await press('확인');
    expect(screen.queryByText(/하셨습니다/)).toBeNull();
  },
);

test("a consent that can't be withdrawn stays on, without a legal notice", async () => {
  await signInForTest(backend, { pushNotificationSetting: { receivingAdsNotification: true } });
  await backend.callLocalApi('rules', { path: '/users/ads-notification-settings', drop: true });
  await openScreen({
    // The host is mounted next to the settings, so a notice would be visible if one were queued.
    Home: () => (
      <>
        <NotificationSettings />
        <FirstImpressionModalHost areTabsFocused={false} />
      </>
    ),
  });
  await press('마케팅, 광고성 정보 알림 수신 동의');
  // The toast shows that the failure has been handled. Without this wait, the missing notice would
  // prove nothing.
  await waitFor(() => expect(ToastStore.toasts).toHaveLength(1));
  screen.getByRole('checkbox', { name: /광고성 정보/, checked: true });
  expect(screen.queryByText(/거부하셨습니다/)).toBeNull();
});
