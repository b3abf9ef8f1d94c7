import { useCallback, useState } from 'react';
import { afterNextFrame } from '../platform/afterNextFrame';

/**
 * Returns the tab to highlight, and a function that opens a tab after highlighting it. On a slow phone, rendering the
 * tab takes so long that the user needs feedback first.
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
