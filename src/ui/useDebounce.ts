import { useCallback, useEffect, useRef } from 'react';

/**
 * Gives a `debounce(action, delayMs)` that runs the last call of a burst, once no other has come for that long. What
 * still waits when the component goes never runs.
 */
export function useDebounce() {
  const timer = useRef<ReturnType<typeof setTimeout> | undefined>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return useCallback((action: () => void, delayMs: number) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(action, delayMs);
  }, []);
}
