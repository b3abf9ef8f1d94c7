import { View, type ViewProps } from 'react-native';
import { useKeyboardHeight } from '../hooks/useKeyboardHeight';

/**
 * Replaces React Native's `KeyboardAvoidingView`, which doesn't work properly if the app renders behind the system
 * bars.
 */
export const KeyboardAvoider = ({ style, ...props }: ViewProps) => (
  <View {...props} style={[style, { paddingBottom: useKeyboardHeight() }]} />
);
