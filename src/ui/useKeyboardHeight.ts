import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';

/**
 * Returns the height of the keyboard without the navigation bar, because Android measures from the upper edge of that
 * bar.
 */
export function useKeyboardHeight() {
  const [height, setHeight] = useState(0);
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) =>
        setHeight(endCoordinates.height),
      ),
      Keyboard.addListener('keyboardDidHide', () => setHeight(0)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return height;
}
