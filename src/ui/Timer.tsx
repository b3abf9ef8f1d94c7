import { type ReactNode, useEffect, useRef, useSyncExternalStore } from 'react';
import { timeOf } from '../text/inKorea';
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
  const time = timeOf(endedAt);
  const lead = useServerClockOffset();
  const end = Number.isNaN(time) ? Number.POSITIVE_INFINITY : time - (lead ?? 0);

  const reading = useRef({ end: Number.NaN, tick: 0, leftTimes: 0 });
  const clock = useClockWhileVisible();
  const leftTimes = useSyncExternalStore(clock.subscribe, () => {
    const left = end - sharedClock.now();
    // Ticks are counted from the end, so that a caller who shows whole seconds shows each of them once.
    const tick = Math.max(0, Math.ceil(left / intervalMs));
    const last = reading.current;
    if (last.end !== end || (clock.isSeen() && last.tick !== tick)) {
      reading.current = { end, tick, leftTimes: left };
    }
    return reading.current.leftTimes;
  });
  const isEnded = leftTimes < 1;

  const latest = useRef(onEnded);
  latest.current = onEnded;
  // A phone whose clock is wrong would else end what still goes on.
  const isCertain = lead !== undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new end that is over as well is an end of its own
  useEffect(() => {
    if (isEnded && isCertain) latest.current?.();
  }, [isEnded, isCertain, time]);

  return render({ leftTimes, isEnded });
}
