import { act, fireEvent, screen } from '@testing-library/react-native';
import { getScreenNames, openScreen } from '../navigation/openScreen';
import { DelayedBackButton } from './DelayedBackButton';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
const wayBack = () => screen.queryByLabelText('뒤로 가기');

test('whoever waits for long can go back, but not out of the first screen', async () => {
  await openScreen({ Home: null, Deal: DelayedBackButton }, 'Deal');
  await pass(900);
  expect(wayBack()).toBeNull();
  await pass(200);
  fireEvent.press(wayBack()!);
  expect(getScreenNames()).toEqual(['Home']);
  screen.unmount();

  await openScreen({ Home: DelayedBackButton });
  await pass(2000);
  expect(wayBack()).toBeNull();
});
