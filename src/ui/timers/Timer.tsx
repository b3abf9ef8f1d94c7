import { type ReactNode, useEffect, useRef, useSyncExternalStore } from 'react';
import { toEpochMs } from '../../text/toKoreanTime';
import { sharedClock } from './sharedClock';
import { useClockWhileVisible } from './useClockWhileVisible';
import { useServerClockOffset } from './useServerTime';

interface Props {
  /** In server time. */
  endedAt?: Date | number | string | null;
  intervalMs?: number;
  /** Called when `endedAt` has passed, and again for each new `endedAt`. */
  onEnded?: () => void;
  render: (time: { leftTimes: number; isEnded: boolean }) => ReactNode;
}

/** Passes the milliseconds until `endedAt` to `render`. */
export function Timer({ endedAt, intervalMs = 1000, onEnded, render }: Props) {
  const endTime = toEpochMs(endedAt);
  const clockOffset = useServerClockOffset();
  const end = Number.isNaN(endTime) ? Number.POSITIVE_INFINITY : endTime - (clockOffset ?? 0);

  const snapshot = useRef({ end: Number.NaN, tick: 0, leftTimes: 0 });
  const clock = useClockWhileVisible();
  const leftTimes = useSyncExternalStore(clock.subscribe, () => {
    const remaining = end - sharedClock.now();
    const tick = Math.max(0, Math.ceil(remaining / intervalMs));
    const previous = snapshot.current;
    if (previous.end !== end || (clock.isVisible() && previous.tick !== tick)) {
      snapshot.current = { end, tick, leftTimes: remaining };
    }
    return snapshot.current.leftTimes;
  });
  const isEnded = leftTimes < 1;

  const latestOnEnded = useRef(onEnded);
  latestOnEnded.current = onEnded;
  // `onEnded` waits for the request for the server's time, because a wrong phone clock could end the countdown too
  // early.
  const isClockSynced = clockOffset !== undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: `onEnded` is called again for a new `endedAt`
  useEffect(() => {
    if (isEnded && isClockSynced) latestOnEnded.current?.();
  }, [isEnded, isClockSynced, endTime]);

  return render({ leftTimes, isEnded });
}
