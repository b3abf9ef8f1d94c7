import { Text as ScaledText, type TextProps } from 'react-native';

/** Ignores the system's font size, because many layouts would cut off larger text. */
export const Text = (props: TextProps) => <ScaledText allowFontScaling={false} {...props} />;
