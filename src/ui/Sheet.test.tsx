import { act, render, screen } from '@testing-library/react-native';
import { PanResponder, Text } from 'react-native';
import { WindowInTest } from '../platform/WindowInTest';
import { Sheet } from './Sheet';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['far', { dy: 200, vy: 0 }, 1],
  ['fast', { dy: 40, vy: 1 }, 1],
  ['a little', { dy: 40, vy: 0.1 }, 0],
])('a sheet that is drawn down %s closes: %j', (_how, gesture, times) => {
  const create = jest.spyOn(PanResponder, 'create');
  const onClose = jest.fn();
  render(
    <WindowInTest>
      <Sheet name="sheet" onClose={onClose} visible>
        <Text>배송지</Text>
      </Sheet>
    </WindowInTest>,
  );
  screen.getByText('배송지');
  const { onPanResponderRelease } = create.mock.lastCall![0];
  act(() => onPanResponderRelease!({} as never, gesture as never));
  act(() => jest.advanceTimersByTime(600));
  expect(onClose).toHaveBeenCalledTimes(times);
});
