import { useEffect, useState } from 'react';
import { Keyboard, View, type ViewProps } from 'react-native';

/**
 * Keeps its content above the keyboard. React Native's own view for this reckons from the wrong edge where the
 * application draws behind the system's bars: a gap stays when the keyboard has gone.
 */
export function AboveKeyboard({ style, ...props }: ViewProps) {
  const [keyboardHeight, setKeyboardHeight] = useState(0);
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) =>
        setKeyboardHeight(endCoordinates.height),
      ),
      Keyboard.addListener('keyboardDidHide', () => setKeyboardHeight(0)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return <View {...props} style={[style, { paddingBottom: keyboardHeight }]} />;
}
