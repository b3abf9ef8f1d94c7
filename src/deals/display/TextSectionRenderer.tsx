/*
 * Draws a text section with the typography that its fragment carries. Three tables translate the
 * backend's names into React Native style values. A name that is missing from its table, or a null
 * field, gives undefined and so leaves that style unset, which lets the backend add names without
 * breaking the text.
 */
import type { TextStyle } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { Text } from '../../ui/text/Text';
import type { TextSectionRenderer_TextSection$key } from './__generated__/TextSectionRenderer_TextSection.graphql';

const decorations: Record<string, TextStyle['textDecorationLine']> = {
  LINE_THROUGH: 'line-through',
  UNDERLINE: 'underline',
};
const alignments: Record<string, TextStyle['textAlign']> = {
  CENTER: 'center',
  LEFT: 'left',
  RIGHT: 'right',
};
const weights: Record<string, TextStyle['fontWeight']> = {
  W_400: 'normal',
  W_500: 'bold',
  W_600: '600',
  W_700: '700',
  W_800: '800',
  W_900: '900',
};

export function TextSectionRenderer({
  sectionRef,
}: {
  sectionRef: TextSectionRenderer_TextSection$key;
}) {
  const section = useFragment(
    graphql`
      fragment TextSectionRenderer_TextSection on TextSection {
        color
        fontSize
        text
        letterSpacing
        lineHeight
        textDecoration
        textAlign
        fontWeight
      }
    `,
    sectionRef,
  );
  // The default must be settled before the line height is worked out, because that is a multiple
  // of it: with no font size and a line height of 1.5, the result is 16 × 1.5 = 24. A line height
  // of null or 0 is left unset.
  const fontSize = section.fontSize ?? 16;
  return (
    <Text
      style={{
        color: section.color ?? undefined,
        fontSize,
        letterSpacing: section.letterSpacing ?? undefined,
        // The backend sends the line height as a multiple of the font size.
        lineHeight: section.lineHeight ? section.lineHeight * fontSize : undefined,
        textDecorationLine: decorations[section.textDecoration ?? ''],
        textAlign: alignments[section.textAlign ?? ''],
        fontWeight: weights[section.fontWeight ?? ''],
      }}
    >
      {section.text}
    </Text>
  );
}
