import { ColorPalette } from './ColorPalette';
import { type ColouredTextProps, TextAtom } from './TextAtom';

export function BlackText({ color = ColorPalette.text, ...props }: ColouredTextProps) {
  return <TextAtom {...props} color={color} />;
}
