import { View, type ViewProps } from 'react-native';
import { useKeyboardHeight } from './useKeyboardHeight';

/**
 * Keeps its content above the keyboard. React Native's `KeyboardAvoidingView` measures from the wrong edge when the app
 * renders behind the system bars, and leaves a gap after the keyboard has closed.
 */
export const KeyboardAvoider = ({ style, ...props }: ViewProps) => (
  <View {...props} style={[style, { paddingBottom: useKeyboardHeight() }]} />
);
