import { type ColoredTextProps, TextAtom } from './TextAtom';

/** `color` may come from the backend and be empty. */
export function BlueText({ color, ...props }: ColoredTextProps) {
  return <TextAtom {...props} color={color || '#121875'} />;
}
