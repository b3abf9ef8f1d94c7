import type { ColorValue, StyleProp, TextProps, TextStyle } from 'react-native';
import { Text } from './Text';

export interface TextAtomProps {
  text?: string | number;
  fontSize?: number;
  fontWeight?: TextStyle['fontWeight'];
  lineHeight?: number;
  numberOfLines?: number;
  /** The other props override this style. */
  style?: StyleProp<TextStyle>;
}

export interface ColoredTextProps
  extends TextAtomProps,
    Pick<TextProps, 'accessibilityLabel' | 'accessibilityRole' | 'accessibilityValue'> {
  color?: ColorValue;
}

/** The base of `BlackText`, `GrayText` and so on, which already have a color. */
export function TextAtom({
  text,
  fontSize = 14,
  fontWeight = 'normal',
  lineHeight = fontSize * 1.2,
  color,
  style,
  ...textProps
}: ColoredTextProps) {
  return (
    <Text
      {...textProps}
      style={[style, { fontSize, includeFontPadding: false, color, fontWeight, lineHeight }]}
    >
      {text}
    </Text>
  );
}
