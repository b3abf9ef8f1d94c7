import { useCallback, useState } from 'react';
import { afterNextFrame } from '../platform/afterNextFrame';

/**
 * Returns the tab to highlight, and a function that highlights a tab and then opens it. Rendering a tab takes long on a
 * slow phone, so the user gets feedback first.
 */
export function usePressedTab(openTab?: string) {
  const [pressedTab, setPressedTab] = useState<string>();
  const openAfterHighlight = useCallback(async (tab: string, open: () => void) => {
    setPressedTab(tab);
    await afterNextFrame();
    open();
    setPressedTab(undefined);
  }, []);
  return { highlightedTab: pressedTab ?? openTab, openAfterHighlight };
}
