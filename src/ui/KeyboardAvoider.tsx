import { View, type ViewProps } from 'react-native';
import { useKeyboardHeight } from './useKeyboardHeight';

/**
 * Keeps its content above the keyboard. React Native's own view for this reckons from the wrong edge where the
 * application draws behind the system's bars: a gap stays when the keyboard has gone.
 */
export const KeyboardAvoider = ({ style, ...props }: ViewProps) => (
  <View {...props} style={[style, { paddingBottom: useKeyboardHeight() }]} />
);
