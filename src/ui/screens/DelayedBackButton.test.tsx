/*
 * Checks with fake timers when `DelayedBackButton` appears and that a press on it closes the
 * screen.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { getScreenNames, openScreen } from '../../navigation/screensInTest';
import { DelayedBackButton } from './DelayedBackButton';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * Wrapped in `act`, so that the state change made by the timer is rendered before the next query.
 */
const advanceTime = (milliseconds: number) =>
  act(() => jest.advanceTimersByTimeAsync(milliseconds));
const queryBackButton = () => screen.queryByLabelText('뒤로 가기');

// 900 ms is just before the delay of 1000 ms, and 900 + 200 = 1100 ms just after it.
test('appears after a second, but not on the first screen', async () => {
  await openScreen({ Home: null, Deal: DelayedBackButton }, 'Deal');
  await advanceTime(900);
  expect(queryBackButton()).toBeNull();
  await advanceTime(200);
  fireEvent.press(queryBackButton()!);
  expect(getScreenNames()).toEqual(['Home']);
  screen.unmount();

  await openScreen({ Home: DelayedBackButton });
  await advanceTime(2000);
  expect(queryBackButton()).toBeNull();
});
