/*
 * Checks which drags close a `Sheet`. It passes made-up gestures straight to the release handler
 * instead of simulating touches.
 */
import { act, render, screen } from '@testing-library/react-native';
import { PanResponder, Text } from 'react-native';
import { WindowInTest } from '../../platform/WindowInTest';
import { Sheet } from './Sheet';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['closes after a long drag', true, { dy: 200, vy: 0 }],
  ['closes after a short but fast drag', true, { dy: 40, vy: 1 }],
  ['stays open after a short, slow drag', false, { dy: 40, vy: 0.1 }],
])('%s', (_label, closes, gesture) => {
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
  // The panel creates its responder after the grab bar, so the last call belongs to the panel.
  // Both have the same release rule: more than 150 in distance or more than 0.4 in speed.
  const { onPanResponderRelease } = create.mock.lastCall![0];
  act(() => onPanResponderRelease!({} as never, gesture as never));
  act(() => jest.advanceTimersByTime(600));
  expect(onClose).toHaveBeenCalledTimes(closes ? 1 : 0);
});
