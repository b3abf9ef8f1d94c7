import { useCallback, useState } from 'react';
import { afterNextFrame } from '../platform/afterNextFrame';

/** Highlights a tapped tab at once, because rendering its screen takes long on a slow phone. */
export function useTabHighlight(openTab?: string) {
  const [pressedTab, setPressedTab] = useState<string>();
  const openAfterHighlight = useCallback(async (tab: string, open: () => void) => {
    setPressedTab(tab);
    await afterNextFrame();
    open();
    setPressedTab(undefined);
  }, []);
  return { highlightedTab: pressedTab ?? openTab, openAfterHighlight };
}
