import { useCallback, useEffect, useRef } from 'react';

/** Returns a function that calls `fn` after `delayMs`. Until then, further calls are ignored. */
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
