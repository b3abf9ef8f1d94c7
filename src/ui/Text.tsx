import { Text as ScaledText, type TextProps } from 'react-native';

/** Keeps its size whatever the system's letter size: layouts count on it, and larger texts would be cut off. */
export const Text = (props: TextProps) => <ScaledText allowFontScaling={false} {...props} />;
