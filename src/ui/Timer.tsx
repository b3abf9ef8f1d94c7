import { type ReactNode, useEffect, useRef, useSyncExternalStore } from 'react';
import { toEpochMs } from '../text/toKoreanTime';
import { sharedClock } from './sharedClock';
import { useClockWhileVisible } from './useClockWhileVisible';
import { useServerClockOffset } from './useServerTime';

interface Props {
  /** By the clock of the server. Without an end it never ends. */
  endedAt?: Date | number | string | null;
  intervalMs?: number;
  /** Called once, and not before somebody sees that it has ended. */
  onEnded?: () => void;
  render: (time: { leftTimes: number; isEnded: boolean }) => ReactNode;
}

/** Hands the milliseconds to an end time to the caller's own drawing. For a ready-made text see `BlackTextTimer`. */
export function Timer({ endedAt, intervalMs = 1000, onEnded, render }: Props) {
  const endTime = toEpochMs(endedAt);
  const clockOffset = useServerClockOffset();
  const end = Number.isNaN(endTime) ? Number.POSITIVE_INFINITY : endTime - (clockOffset ?? 0);

  const snapshot = useRef({ end: Number.NaN, tick: 0, leftTimes: 0 });
  const clock = useClockWhileVisible();
  const leftTimes = useSyncExternalStore(clock.subscribe, () => {
    const remaining = end - sharedClock.now();
    // Ticks are counted from the end, so that a caller who shows whole seconds shows each of them once.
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
  // A phone whose clock is wrong would else end what still goes on.
  const isClockSynced = clockOffset !== undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new end that is over as well is an end of its own
  useEffect(() => {
    if (isEnded && isClockSynced) latestOnEnded.current?.();
  }, [isEnded, isClockSynced, endTime]);

  return render({ leftTimes, isEnded });
}
