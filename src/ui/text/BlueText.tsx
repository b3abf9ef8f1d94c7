import { type ColoredTextProps, TextAtom } from './TextAtom';

/** An empty `color` also gives the default blue. */
export function BlueText({ color, ...props }: ColoredTextProps) {
  return <TextAtom {...props} color={color || '#121875'} />;
}
