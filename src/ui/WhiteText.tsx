import { ColorPalette } from './ColorPalette';
import { type ColouredTextProps, TextAtom } from './TextAtom';

export function WhiteText({ color = ColorPalette.white, ...props }: ColouredTextProps) {
  return <TextAtom {...props} color={color} />;
}
