import { ColorPalette } from '../ColorPalette';
import { type ColoredTextProps, TextAtom } from './TextAtom';

export function RedText({ color = ColorPalette.red, ...props }: ColoredTextProps) {
  return <TextAtom {...props} color={color} />;
}
