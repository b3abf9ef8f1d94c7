import { useRef } from 'react';
import { alert } from '../platform/dialogs';
import { shareText } from '../platform/shareSheet';
import { useIsInFront } from '../ui/useIsInFront';

/**
 * Gives the function that hands a text to the system's share sheet. Making the text takes a moment: further presses wait
 * for nothing, and a failure is told.
 */
export function useShare() {
  const isSharing = useRef(false);
  const isInFront = useIsInFront();
  return async (makeText: () => Promise<string>) => {
    if (isSharing.current) return;
    isSharing.current = true;
    try {
      const text = await makeText();
      if (isInFront()) await shareText(text);
    } catch {
      alert('', '공유에 실패했어요. 잠시 후 다시 시도해주세요.');
    } finally {
      isSharing.current = false;
    }
  };
}
