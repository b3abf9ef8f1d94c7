import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';

/** Returns the height of the keyboard. Android doesn't count the navigation bar below the keyboard. */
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
