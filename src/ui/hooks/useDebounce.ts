import { useCallback, useEffect, useRef } from 'react';

/** Returns `debounce(action, delayMs)`. A pending call is canceled when the component unmounts. */
export function useDebounce() {
  const timer = useRef<ReturnType<typeof setTimeout> | undefined>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return useCallback((action: () => void, delayMs: number) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(action, delayMs);
  }, []);
}
