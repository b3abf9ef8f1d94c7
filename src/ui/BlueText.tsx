import { type ColoredTextProps, TextAtom } from './TextAtom';

/** Callers hand on colors that the server may have left empty. */
export function BlueText({ color, ...props }: ColoredTextProps) {
  return <TextAtom {...props} color={color || '#121875'} />;
}
