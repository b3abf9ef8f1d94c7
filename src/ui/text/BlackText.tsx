import { ColorPalette } from '../ColorPalette';
import { type ColoredTextProps, TextAtom } from './TextAtom';

export function BlackText({ color = ColorPalette.text, ...props }: ColoredTextProps) {
  return <TextAtom {...props} color={color} />;
}
