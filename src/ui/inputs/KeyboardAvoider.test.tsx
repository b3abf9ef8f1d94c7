import { act, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { KeyboardAvoider } from './KeyboardAvoider';

test('moves its content above the keyboard, and back when the keyboard closes', () => {
  render(<KeyboardAvoider testID="frame" />);
  const keyboard = (event: string, height: number) =>
    // Android sends a wrong `screenY` when the keyboard closes.
    act(() => DeviceEventEmitter.emit(event, { endCoordinates: { height, screenY: 700 } }));

  keyboard('keyboardDidShow', 280);
  expect(screen.getByTestId('frame')).toHaveStyle({ paddingBottom: 280 });
  keyboard('keyboardDidHide', 0);
  expect(screen.getByTestId('frame')).toHaveStyle({ paddingBottom: 0 });

  screen.unmount();
  // The remaining listener belongs to React Native.
  expect(DeviceEventEmitter.listenerCount('keyboardDidShow')).toBe(1);
});
