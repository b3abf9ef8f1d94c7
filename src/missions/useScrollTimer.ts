/*
 * Counts seconds in local state while `isScrolling` is true. The drag handlers switch that flag,
 * the end of a drag only after a delay, and an effect starts or clears the interval to match. The
 * countdown stops for good at 0, as nothing here sets the time back.
 */
import { useCallback, useEffect, useRef, useState } from 'react';

interface Options {
  initialSeconds?: number;
  enabled?: boolean;
  /** Milliseconds for which the countdown continues after a drag. */
  scrollTimerStopDelay?: number;
}

/** Counts down while the user drags a list, and for `scrollTimerStopDelay` afterwards. */
export function useScrollTimer({
  initialSeconds = 60,
  enabled = true,
  scrollTimerStopDelay = 2000,
}: Options) {
  // `initialSeconds` counts only on the first render. A later change has no effect.
  const [time, setTime] = useState(initialSeconds);
  const [isScrolling, setIsScrolling] = useState(false);
  const stopTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(stopTimer.current), []);
  const isFinished = time === 0;
  useEffect(() => {
    if (!enabled || !isScrolling || isFinished) return;
    // The updater form keeps `time` out of the dependencies, so the interval isn't restarted each
    // second.
    const interval = setInterval(() => setTime((left) => Math.max(0, left - 1)), 1000);
    return () => clearInterval(interval);
  }, [enabled, isScrolling, isFinished]);

  const handleScrollBegin = useCallback(() => {
    // Cancels the pending stop of the previous drag. Otherwise that stop would end the countdown
    // in the middle of the new drag.
    clearTimeout(stopTimer.current);
    setIsScrolling(true);
  }, []);
  const handleScrollEnd = useCallback(() => {
    clearTimeout(stopTimer.current);
    stopTimer.current = setTimeout(() => setIsScrolling(false), scrollTimerStopDelay);
  }, [scrollTimerStopDelay]);
  return { time, isScrolling, isFinished, handleScrollBegin, handleScrollEnd };
}
