import { type ColouredTextProps, TextAtom } from './TextAtom';

export function YellowText({ color = '#FFD000', ...props }: ColouredTextProps) {
  return <TextAtom {...props} color={color} />;
}
