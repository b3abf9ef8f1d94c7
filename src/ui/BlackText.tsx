import { type ColouredTextProps, TextAtom } from './TextAtom';

export function BlackText({ color = '#333333', ...props }: ColouredTextProps) {
  return <TextAtom {...props} color={color} />;
}
