import { useCallback, useState } from 'react';
import { afterNextFrame } from '../platform/afterNextFrame';

/**
 * The tab to be marked, and what opens another one. On a slow phone half a second passes until that is drawn, so the
 * press is answered first.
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
