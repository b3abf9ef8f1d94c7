import { act, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { KeyboardAvoider } from './KeyboardAvoider';

test('content stands above the keyboard, and at its old place once that has gone', () => {
  render(<KeyboardAvoider testID="frame" />);
  const keyboard = (event: string, height: number) =>
    // Where the edge of the keyboard is said to lie when it hides is not the end of the screen.
    act(() => DeviceEventEmitter.emit(event, { endCoordinates: { height, screenY: 700 } }));

  keyboard('keyboardDidShow', 280);
  expect(screen.getByTestId('frame')).toHaveStyle({ paddingBottom: 280 });
  keyboard('keyboardDidHide', 0);
  expect(screen.getByTestId('frame')).toHaveStyle({ paddingBottom: 0 });

  screen.unmount();
  // React Native keeps one of its own.
  expect(DeviceEventEmitter.listenerCount('keyboardDidShow')).toBe(1);
});
