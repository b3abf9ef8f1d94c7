/*
 * Reads a divider's colour and size from its Relay fragment and draws them as one empty box. A
 * null colour becomes transparent, and a null height or width becomes undefined, which leaves that
 * dimension to the layout.
 */
import { View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import type { DividerSectionRenderer_DividerSection$key } from './__generated__/DividerSectionRenderer_DividerSection.graphql';

export function DividerSectionRenderer({
  sectionRef,
}: {
  sectionRef: DividerSectionRenderer_DividerSection$key;
}) {
  const { backgroundColor, height, width } = useFragment(
    graphql`
      fragment DividerSectionRenderer_DividerSection on DividerSection {
        backgroundColor
        height
        width
      }
    `,
    sectionRef,
  );
  return (
    <View
      style={{
        backgroundColor: backgroundColor ?? 'transparent',
        height: height ?? undefined,
        width: width ?? undefined,
      }}
    />
  );
}
