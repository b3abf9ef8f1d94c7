import { useCallback, useEffect, useRef } from 'react';
import { MissionStore } from '../stores/MissionStore';

const tickMs = 950;

/**
 * Counts `MissionStore`'s seconds down while the user scrolls. Gives the handler for the list's scroll events.
 * `onComplete` is called once, at the end: a reward that fails then is not asked for again during this visit.
 */
export function useScrollCountdown(onComplete?: () => void) {
  const tick = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isCompleted = useRef(false);
  const complete = useRef(onComplete);
  complete.current = onComplete;
  useEffect(() => () => clearTimeout(tick.current), []);
  return useCallback(() => {
    tick.current ??= setTimeout(() => {
      tick.current = undefined;
      const left = MissionStore.browsingMissionLeftSeconds;
      MissionStore.setBrowsingMissionLeftSeconds(left > 1 ? left - 1 : 0);
      if (left > 1 || isCompleted.current || !complete.current) return;
      isCompleted.current = true;
      complete.current();
    }, tickMs);
  }, []);
}
