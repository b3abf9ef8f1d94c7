import { useRef } from 'react';
import { shareText } from '../platform/shareSheet';
import { useFocusCheck } from '../ui/useFocusCheck';
import { showShareFailure } from './showShareFailure';

/**
 * Gives the function that hands a text to the system's share sheet. Making the text takes a moment: further presses wait
 * for nothing, and a failure is told.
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
