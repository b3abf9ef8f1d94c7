import { type ColouredTextProps, TextAtom } from './TextAtom';

export function WhiteText({ color = '#FFFFFF', ...props }: ColouredTextProps) {
  return <TextAtom {...props} color={color} />;
}
