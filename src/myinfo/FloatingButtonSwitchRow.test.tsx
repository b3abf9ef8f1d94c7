/*
 * These tests drive the floating button's switch row through `openScreen`, with the native module
 * and the backend calls replaced by spies. The first table presses the switch and follows the
 * permission check, the dialog, the stored status and the logged actions. The other two check only
 * whether the row is offered, depending on the support by the phone, the A/B ratio, the
 * registration time and the app version.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import { answerDialog } from '../platform/pressInTest';
import { FloatingModule } from '../stores/FloatingModule';
import { UserStore } from '../stores/UserStore';
import { FloatingButtonSwitchRow } from './FloatingButtonSwitchRow';

// `alert` becomes a bare mock that shows nothing, so a test has to answer the permission dialog
// itself with `answerDialog`.
jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));

// The columns after the label are the result of the permission check, the result of the permission
// request, and whether the button ends up shown. In the first row the request would be refused,
// yet the button is shown, because a granted check makes the request unnecessary.
test.each([
  ['shows the floating button if the overlay permission was already granted', true, false, true],
  ['shows the floating button once the user has granted the overlay permission', false, true, true],
  ["doesn't show the floating button without the overlay permission", false, false, false],
])('%s', async (_label, isAllowed, hasPermission, isShown) => {
  jest.replaceProperty(FloatingModule, 'isSupported', true);
  jest.spyOn(FloatingModule, 'checkOverlayPermission').mockResolvedValue(isAllowed);
  jest.spyOn(FloatingModule, 'requestOverlayPermission').mockResolvedValue(hasPermission);
  const log = jest.spyOn(BackendApis, 'logABclick').mockResolvedValue(undefined as never);
  jest.spyOn(UserStore, 'loadFloatingButtonStatus').mockResolvedValue(undefined as never);
  const showFloatingView = jest.spyOn(FloatingModule, 'showFloatingView');
  const removeFloatingView = jest.spyOn(FloatingModule, 'removeFloatingView');
  // Team members skip the toggles and the A/B groups, so the row is offered here without any
  // toggle.
  UserStore.changeUserInfo({ isVesmaTeam: true });
  await openScreen({ Settings: FloatingButtonSwitchRow });
  // The async `act` lets the promises of the press handler settle before the test looks at the
  // result.
  const press = () => act(async () => fireEvent.press(screen.getByText(/알림화분/)));
  const isOn = () => Boolean(screen.queryByRole('checkbox', { checked: true }));
  await press();
  // The dialog comes up only after a failed permission check. Its confirming button then starts
  // the permission request.
  if (!isAllowed) await answerDialog('확인');
  expect(showFloatingView).toHaveBeenCalledTimes(isShown ? 1 : 0);
  expect(isOn()).toBe(isShown);
  // Without the permission the switch stayed off, so there is nothing to turn off again.
  if (!isShown) return;
  await press();
  expect(removeFloatingView).toHaveBeenCalledTimes(1);
  const actions = log.mock.calls.map(([{ action }]) => action);
  // Two presses give two log entries, in the order of the presses.
  expect(actions).toEqual(['setFloatingButtonOn', 'setFloatingButtonOff']);
  expect(isOn()).toBe(false);
});

// A ratio of `[0, 100]` puts the user in group b and `[100, 0]` keeps them out. The last row has
// the winning ratio, so only the missing support can hide the row.
test.each([
  ["doesn't offer the floating button outside of the test group", false, [100, 0], true],
  ['offers the floating button in the test group', true, [0, 100], true],
  ["doesn't offer the floating button on a phone that doesn't support it", false, [0, 100], false],
])('%s', async (_label, isShown, abRatio, isSupported) => {
  jest.replaceProperty(FloatingModule, 'isSupported', isSupported);
  UserStore.changeUserInfo({ _id: 'me', isVesmaTeam: false });
  UserStore.setToggles([{ floatingButton: true, abRatio }]);
  await openScreen({ Settings: FloatingButtonSwitchRow });
  expect(Boolean(screen.queryByText(/알림화분/))).toBe(isShown);
});

test.each([
  [
    'offers the floating button to a user who registered after the start of the test',
    true,
    '2024-10-09T00:00:00+09:00',
    '8.0.0',
  ],
  [
    "doesn't offer the floating button to a user who registered before the start of the test",
    false,
    '2024-10-07T00:00:00+09:00',
    '8.0.0',
  ],
  [
    "doesn't offer the floating button in an outdated version of the app",
    false,
    '2024-10-09T00:00:00+09:00',
    '99.0.0',
  ],
])('in the test group for new users, %s', async (_label, isShown, createdAt, codePushVersion) => {
  jest.replaceProperty(FloatingModule, 'isSupported', true);
  UserStore.changeUserInfo({ _id: 'me', isVesmaTeam: false, createdAt });
  // The first toggle must exist and carries the version limit, but its ratio keeps the user out of
  // the general test. Only the new users' test can therefore offer the row, and it needs a
  // registration after the start. The rows lie one day after and one day before it.
  UserStore.setToggles([
    { floatingButton: true, abRatio: [100, 0], codePushVersion },
    { newUserfloatingButton: true, abRatio: [0, 100] },
  ]);
  await openScreen({ Settings: FloatingButtonSwitchRow });
  expect(Boolean(screen.queryByText(/알림화분/))).toBe(isShown);
});
