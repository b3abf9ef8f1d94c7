/*
 * Shares the sections of one display, its details and its end-of-deal callback with the renderers
 * below it, so they don't pass them on level by level.
 */
import { createContext, useContext } from 'react';
import type { DisplaySectionRenderer_DisplaySection$key } from './__generated__/DisplaySectionRenderer_DisplaySection.graphql';

interface DisplayOnScreen {
  /** All sections, including nested ones. */
  sectionsMap: ReadonlyMap<string, DisplaySectionRenderer_DisplaySection$key>;
  onDealEnded: () => void;
  meta: { displayId: string; isFrom: string; enteringComponent: string };
}

/**
 * Outside a provider each section lookup gives undefined, and `DisplaySectionRenderer` then
 * renders nothing.
 */
export const DisplayRendererContext = createContext<DisplayOnScreen>({
  sectionsMap: new Map(),
  onDealEnded: () => undefined,
  meta: { displayId: '', isFrom: '', enteringComponent: '' },
});

export const useCurrentSection = (sectionId: string) =>
  useContext(DisplayRendererContext).sectionsMap.get(sectionId);
export const useNotifyDealEnded = () => useContext(DisplayRendererContext).onDealEnded;
export const useDisplayRendererMeta = () => useContext(DisplayRendererContext).meta;
