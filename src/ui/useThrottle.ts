import { useCallback, useEffect, useRef } from 'react';

/**
 * Gives a `throttle(fn, delayMs)` that runs the first call of a burst, after the wait and not at once, and drops the
 * others. What still waits when the component goes never runs.
 */
export function useThrottle() {
  const timer = useRef<ReturnType<typeof setTimeout> | undefined>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return useCallback((fn: () => void, delayMs: number) => {
    timer.current ??= setTimeout(() => {
      timer.current = undefined;
      fn();
    }, delayMs);
  }, []);
}
