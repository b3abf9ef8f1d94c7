import { type ColoredTextProps, TextAtom } from './TextAtom';

export function YellowText({ color = '#FFD000', ...props }: ColoredTextProps) {
  return <TextAtom {...props} color={color} />;
}
