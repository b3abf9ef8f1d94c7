import { ColorPalette } from './ColorPalette';
import { type ColouredTextProps, TextAtom } from './TextAtom';

export function RedText({ color = ColorPalette.red, ...props }: ColouredTextProps) {
  return <TextAtom {...props} color={color} />;
}
