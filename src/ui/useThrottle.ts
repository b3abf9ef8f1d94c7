import { useCallback, useEffect, useRef } from 'react';

/**
 * Returns `throttle(fn, delayMs)`, which runs the first call of a burst after the delay. A pending call is canceled
 * when the component unmounts.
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
