import { Text as ScaledText, type TextProps } from 'react-native';

/** Ignores the system's font size, because layouts rely on fixed sizes, and larger text would be cut off. */
export const Text = (props: TextProps) => <ScaledText allowFontScaling={false} {...props} />;
