import { startTransition, useMemo } from 'react';
import { View } from 'react-native';
import { graphql, useRefetchableFragment } from 'react-relay';
import type { DisplayRendererProvider_Display$key } from './__generated__/DisplayRendererProvider_Display.graphql';
import type { DisplayRendererProvider_DisplayQuery } from './__generated__/DisplayRendererProvider_DisplayQuery.graphql';
import { DisplayRendererContext } from './DisplayRendererContext';
import { DisplaySectionRenderer } from './DisplaySectionRenderer';
import { useDisplayRendererState } from './useDisplayRendererState';

interface Props {
  displayRef: DisplayRendererProvider_Display$key;
  isFrom: string;
  enteringComponent: string;
}

/** Draws a piece of screen that the server describes as a flat list of sections. */
export function DisplayRendererProvider({ displayRef, isFrom, enteringComponent }: Props) {
  const [display, refetch] = useRefetchableFragment<
    DisplayRendererProvider_DisplayQuery,
    DisplayRendererProvider_Display$key
  >(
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
  const { _id: displayId, flatSectionsGroup } = display;
  const { sectionsMap, rootSectionIds } = useDisplayRendererState(flatSectionsGroup);
  const context = useMemo(
    () => ({
      sectionsMap,
      // What is there stays until the new one has come.
      reload: () => startTransition(() => void refetch({}, { fetchPolicy: 'network-only' })),
      meta: { displayId, isFrom, enteringComponent },
    }),
    [sectionsMap, refetch, displayId, isFrom, enteringComponent],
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
