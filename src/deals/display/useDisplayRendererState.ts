/*
 * Turns a display's flat list of sections into a map by `_id`, so that sections can be found from
 * ids, starting with the root ids. The map is rebuilt only when `sections` changes. If two
 * sections share an id, the later one wins.
 */
import { useMemo } from 'react';
import { graphql, useFragment } from 'react-relay';
import type { useDisplayRendererState_DisplayFlatSectionGroup$key } from './__generated__/useDisplayRendererState_DisplayFlatSectionGroup.graphql';

export function useDisplayRendererState(
  groupRef: useDisplayRendererState_DisplayFlatSectionGroup$key,
) {
  const { rootSectionIds, sections } = useFragment(
    graphql`
      fragment useDisplayRendererState_DisplayFlatSectionGroup on DisplayFlatSectionGroup {
        rootSectionIds
        sections {
          _id
          ...DisplaySectionRenderer_DisplaySection
        }
      }
    `,
    groupRef,
  );
  const sectionsMap = useMemo(
    () => new Map(sections.map((section) => [section._id, section])),
    [sections],
  );
  return { sectionsMap, rootSectionIds };
}
