import { useRef } from 'react';
import { shareText } from '../platform/shareSheet';
import { useFocusCheck } from '../ui/useFocusCheck';
import { showShareFailure } from './showShareFailure';

/** Doesn't open the share sheet if the user has left the screen. */
export function useShare() {
  const isSharing = useRef(false);
  const isInFront = useFocusCheck();
  return async (makeText: () => Promise<string>) => {
    if (isSharing.current) return;
    isSharing.current = true;
    try {
      const text = await makeText();
      if (isInFront()) await shareText(text);
    } catch {
      showShareFailure();
    } finally {
      isSharing.current = false;
    }
  };
}
