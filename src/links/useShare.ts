import { useRef } from 'react';
import { shareText } from '../platform/shareSheet';
import { useFocusCheck } from '../ui/hooks/useFocusCheck';
import { showShareFailure } from './showShareFailure';

/** Returns a function that shares a text. The share sheet doesn't open if the user has left the screen meanwhile. */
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
