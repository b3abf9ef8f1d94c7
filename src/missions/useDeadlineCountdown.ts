/*
 * Sets the seconds left in `MissionStore` from a deadline, then lowers them on an interval and
 * reports the end once. The store holds the only copy of the number, so each tick reads it afresh.
 */
import { useEffect, useRef } from 'react';
import { MissionStore } from '../stores/MissionStore';
import { toEpochMs } from '../text/toKoreanTime';
import { useInterval } from '../ui/hooks/useInterval';

const stepMs = 1200;

export const useSetMissionSecondsLeft = (timeStamp: string | number | undefined) =>
  useEffect(() => {
    const left = (toEpochMs(timeStamp) - Date.now()) / 1000;
    // A deadline in the past gives a negative number, for example -3.5 becomes -3. The next tick
    // turns that into 0 and completes.
    MissionStore.setBrowsingMissionLeftSeconds(Math.trunc(left));
  }, [timeStamp]);

/** Counts down the seconds in `MissionStore`, one every 1.2 seconds. Continues while a product page covers the list. */
export function useDeadlineCountdown(
  timeStamp: string | number | undefined,
  onComplete: () => void,
) {
  const isCompleted = useRef(false);
  useSetMissionSecondsLeft(timeStamp);
  useInterval(() => {
    const left = MissionStore.browsingMissionLeftSeconds;
    if (Number.isNaN(left)) return;
    MissionStore.setBrowsingMissionLeftSeconds(left > 1 ? left - 1 : 0);
    // `left` is the value from before this tick. At 2 the store gets 1 and nothing else happens;
    // at 1 it gets 0 and `onComplete` runs in the same tick. The interval goes on afterwards, so
    // the ref keeps later ticks from completing again.
    if (left > 1 || isCompleted.current) return;
    isCompleted.current = true;
    onComplete();
  }, stepMs);
}
