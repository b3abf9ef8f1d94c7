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

test("the farm's button hides for a minute every forty, and one alone hears of its presses", () => {
  AuthStore.setToken('session');
  FloatingModule.showFloatingView();
  expect(jest.mocked(floatingView!.showFloatingViewWithTimeout).mock.calls).toEqual([
    [2400, 60, expect.stringContaining('/games/daily-fert-mission-available'), 'session'],
  ]);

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
  [true, true, true],
  [true, false, false],
  [false, true, false],
])(
  "the farm's button (%s) that may lie over others (%s) is known to be there: %s",
  async (isButtonVisible, isAllowed, isStored) => {
    jest.mocked(floatingView!.checkFloatingButtonState).mockResolvedValue(isButtonVisible);
    jest.mocked(floatingView!.checkOverlayPermission).mockResolvedValue(isAllowed);
    const before = UserStore.floatingButtonStatus;
    await UserStore.loadFloatingButtonStatus();
    expect(UserStore.floatingButtonStatus).toEqual(
      isStored ? { isButtonVisible: true, permissionGranted: true } : before,
    );
  },
);

test('steps are counted for who carries the phone', () => {
  UserStore.changeUserInfo({ _id: 'me', userName: '김주미' });
  StepCounterModule.start();
  expect(stepCounter!.setUser).toHaveBeenCalledWith('me');
  expect(stepCounter!.start).toHaveBeenCalledTimes(1);
});
