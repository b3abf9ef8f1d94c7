/*
 * Reads the display's flat groups of sections, turns them into a map and a list of root ids, and
 * puts the map into a context. Only the roots are rendered here; nested sections are looked up in
 * the map by their parents.
 */
import { useMemo } from 'react';
import { View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import type { DisplayRendererProvider_Display$key } from './__generated__/DisplayRendererProvider_Display.graphql';
import { DisplayRendererContext } from './DisplayRendererContext';
import { DisplaySectionRenderer } from './DisplaySectionRenderer';
import { useDisplayRendererState } from './useDisplayRendererState';

interface Props {
  displayRef: DisplayRendererProvider_Display$key;
  isFrom: string;
  enteringComponent: string;
  onDealEnded: () => void;
}

/** Renders a part of a screen that the backend describes as a list of sections. */
export function DisplayRendererProvider({
  displayRef,
  isFrom,
  enteringComponent,
  onDealEnded,
}: Props) {
  const { _id: displayId, flatSectionsGroup } = useFragment(
    graphql`
      fragment DisplayRendererProvider_Display on Display
      @refetchable(queryName: "DisplayRendererProvider_DisplayQuery") {
        _id
        flatSectionsGroup {
          ...useDisplayRendererState_DisplayFlatSectionGroup
        }
      }
    `,
    displayRef,
  );
  const { sectionsMap, rootSectionIds } = useDisplayRendererState(flatSectionsGroup);
  // React renders the readers of a context again when its value is a new object. The memo prevents
  // that as long as the caller passes the same `onDealEnded`, so an inline function there would
  // undo it.
  const context = useMemo(
    () => ({ sectionsMap, onDealEnded, meta: { displayId, isFrom, enteringComponent } }),
    [sectionsMap, onDealEnded, displayId, isFrom, enteringComponent],
  );
  return (
    <DisplayRendererContext value={context}>
      <View>
        {rootSectionIds.map((_id) => (
          <DisplaySectionRenderer _id={_id} key={_id} />
        ))}
      </View>
    </DisplayRendererContext>
  );
}
