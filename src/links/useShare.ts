import { useRef } from 'react';
import { shareText } from '../platform/shareSheet';
import { useFocusCheck } from '../ui/useFocusCheck';
import { showShareFailure } from './showShareFailure';

/**
 * Returns a function that makes a text and opens the system's share sheet with it, unless the user has left the screen.
 * Ignores further calls while it is running. Shows an error if it fails.
 */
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
