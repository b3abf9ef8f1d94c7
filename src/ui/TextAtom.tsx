import type { ColorValue, StyleProp, TextProps, TextStyle } from 'react-native';
import { Text } from './Text';

export interface TextAtomProps {
  text?: string | number;
  fontSize?: number;
  fontWeight?: TextStyle['fontWeight'];
  /** 1.2 times the font size unless given. */
  lineHeight?: number;
  numberOfLines?: number;
  /** For place and alignment: size, color, weight and line height have properties of their own, which win. */
  style?: StyleProp<TextStyle>;
}

export interface ColoredTextProps
  extends TextAtomProps,
    Pick<TextProps, 'accessibilityLabel' | 'accessibilityRole' | 'accessibilityValue'> {
  color?: ColorValue;
}

/** One run of text. Screens use `BlackText`, `GrayText` and their like. */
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
