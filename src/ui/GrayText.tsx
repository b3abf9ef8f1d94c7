import type { TextStyle } from 'react-native';
import { ColorPalette } from './ColorPalette';
import { type ColouredTextProps, TextAtom } from './TextAtom';

interface Props extends Omit<ColouredTextProps, 'color'> {
  dark?: boolean;
  /** "line-through" for a former price. */
  textDecorationLine?: TextStyle['textDecorationLine'];
}

export function GrayText({ dark = false, textDecorationLine, style, ...props }: Props) {
  return (
    <TextAtom
      {...props}
      color={dark ? '#9E9E9E' : ColorPalette.border}
      style={textDecorationLine ? [style, { textDecorationLine }] : style}
    />
  );
}
