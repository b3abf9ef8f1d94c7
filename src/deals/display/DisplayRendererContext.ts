import { createContext, useContext } from 'react';
import type { DisplaySectionRenderer_DisplaySection$key } from './__generated__/DisplaySectionRenderer_DisplaySection.graphql';

interface DisplayOnScreen {
  /** Every section of the display, at any depth. */
  sectionsMap: ReadonlyMap<string, DisplaySectionRenderer_DisplaySection$key>;
  reload: () => void;
  meta: { displayId: string; isFrom: string; enteringComponent: string };
}

export const DisplayRendererContext = createContext<DisplayOnScreen>({
  sectionsMap: new Map(),
  reload: () => undefined,
  meta: { displayId: '', isFrom: '', enteringComponent: '' },
});

/** The display that a section stands in. */
export const useDisplay = () => useContext(DisplayRendererContext);
