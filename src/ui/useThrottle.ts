import { useCallback, useEffect, useRef } from 'react';

/**
 * Gives a `throttle(fn, delayMs)` that runs the first call of a burst, after the wait and not at once, and drops the
 * others. What still waits when the component goes never runs.
 */
export function useThrottle() {
  const waiting = useRef<ReturnType<typeof setTimeout> | undefined>(undefined);
  useEffect(() => () => clearTimeout(waiting.current), []);
  return useCallback((fn: () => void, delayMs: number) => {
    waiting.current ??= setTimeout(() => {
      waiting.current = undefined;
      fn();
    }, delayMs);
  }, []);
}
