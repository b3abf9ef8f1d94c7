import { floatingView, onFloatingButtonClick } from '../platform/floatingView';
import { stepCounter } from '../platform/stepCounter';
import { AuthStore } from './AuthStore';
import { FloatingModule } from './FloatingModule';
import { StepCounterModule } from './StepCounterModule';
import { UserStore } from './UserStore';

jest.mock('../platform/floatingView', () => ({
  floatingView: {
    showFloatingViewWithTimeout: jest.fn(),
    checkFloatingButtonState: jest.fn(),
    checkOverlayPermission: jest.fn(),
  },
  onFloatingButtonClick: jest.fn(),
}));
jest.mock('../platform/stepCounter', () => ({
  stepCounter: { setUser: jest.fn(), start: jest.fn() },
}));

test("`showFloatingView` passes the user's session token to the native module", () => {
  AuthStore.setToken('session');
  FloatingModule.showFloatingView();
  expect(jest.mocked(floatingView!.showFloatingViewWithTimeout).mock.calls).toEqual([
    [2400, 60, expect.stringContaining('/games/daily-fert-mission-available'), 'session'],
  ]);
});

test('adds only one listener for taps on the floating button', () => {
  const stop = jest.fn();
  jest.mocked(onFloatingButtonClick).mockReturnValue(stop);
  const listen = () => FloatingModule.addFloatingButtonClickedListener(() => {});
  const end = listen();
  expect(listen()).toBeUndefined();
  if (end) end();
  expect(stop).toHaveBeenCalledTimes(1);
  expect(listen()).toEqual(expect.any(Function));
});

test.each([
  ['stores that the floating button is visible', true, true, true],
  ["doesn't change the status of the floating button without permission", true, false, false],
  ["doesn't change the status of the floating button if the button is hidden", false, true, false],
])('%s', async (_label, isButtonVisible, isAllowed, isStored) => {
  jest.mocked(floatingView!.checkFloatingButtonState).mockResolvedValue(isButtonVisible);
  jest.mocked(floatingView!.checkOverlayPermission).mockResolvedValue(isAllowed);
  const before = UserStore.floatingButtonStatus;
  await UserStore.loadFloatingButtonStatus();
  expect(UserStore.floatingButtonStatus).toEqual(
    isStored ? { isButtonVisible: true, permissionGranted: true } : before,
  );
});

test('starts the step counter for the current user', () => {
  UserStore.changeUserInfo({ _id: 'me', userName: '김주미' });
  StepCounterModule.start();
  expect(stepCounter!.setUser).toHaveBeenCalledWith('me');
  expect(stepCounter!.start).toHaveBeenCalledTimes(1);
});
