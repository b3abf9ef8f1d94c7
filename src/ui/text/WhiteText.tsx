import { ColorPalette } from '../ColorPalette';
import { type ColoredTextProps, TextAtom } from './TextAtom';

export function WhiteText({ color = ColorPalette.white, ...props }: ColoredTextProps) {
  return <TextAtom {...props} color={color} />;
}
