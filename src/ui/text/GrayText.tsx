import type { TextStyle } from 'react-native';
import { ColorPalette } from '../ColorPalette';
import { type ColoredTextProps, TextAtom } from './TextAtom';

interface Props extends Omit<ColoredTextProps, 'color'> {
  dark?: boolean;
  textDecorationLine?: TextStyle['textDecorationLine'];
}

/** Lighter gray is hard to read on white. */
const lightestReadableGray = '#767676';

export function GrayText({ dark = false, textDecorationLine, style, ...props }: Props) {
  return (
    <TextAtom
      {...props}
      color={dark ? ColorPalette.gray60 : lightestReadableGray}
      style={textDecorationLine ? [style, { textDecorationLine }] : style}
    />
  );
}
