/*
 * Renders `TextAtom` in one of two fixed grays; `color` comes after the spread props, so a
 * caller's own `color` has no effect.
 */
import type { TextStyle } from 'react-native';
import { TextAtom, type TextAtomProps } from '../../ui/text/TextAtom';

interface Props extends TextAtomProps {
  dark?: boolean;
  textDecorationLine?: TextStyle['textDecorationLine'];
}

export const CharcoalText = ({ dark = false, textDecorationLine, style, ...props }: Props) => (
  <TextAtom
    {...props}
    color={dark ? '#545454' : '#3B3A3A'}
    style={textDecorationLine ? [style, { textDecorationLine }] : style}
  />
);
