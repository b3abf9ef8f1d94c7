import { type ColouredTextProps, TextAtom } from './TextAtom';

export function RedText({ color = '#FF3E3E', ...props }: ColouredTextProps) {
  return <TextAtom {...props} color={color} />;
}
