import { createContext, useContext } from 'react';
import type { DisplaySectionRenderer_DisplaySection$key } from './__generated__/DisplaySectionRenderer_DisplaySection.graphql';

interface DisplayOnScreen {
  /** Every section of the display, at any depth. */
  sectionsMap: ReadonlyMap<string, DisplaySectionRenderer_DisplaySection$key>;
  onDealEnded: () => void;
  meta: { displayId: string; isFrom: string; enteringComponent: string };
}

export const DisplayRendererContext = createContext<DisplayOnScreen>({
  sectionsMap: new Map(),
  onDealEnded: () => undefined,
  meta: { displayId: '', isFrom: '', enteringComponent: '' },
});

/** What a section of the display around it is, if there is one of this name. */
export const useCurrentSection = (sectionId: string) =>
  useContext(DisplayRendererContext).sectionsMap.get(sectionId);
export const useNotifyDealEnded = () => useContext(DisplayRendererContext).onDealEnded;
export const useDisplayRendererMeta = () => useContext(DisplayRendererContext).meta;
