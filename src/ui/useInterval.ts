import { useEffect, useRef } from 'react';

/** Calls again and again, always the newest callback; a `delay` of null pauses. */
export function useInterval(callback: () => void, delay: number | null) {
  const latestCallback = useRef(callback);
  latestCallback.current = callback;
  useEffect(() => {
    if (delay === null) return;
    const timer = setInterval(() => latestCallback.current(), delay);
    return () => clearInterval(timer);
  }, [delay]);
}
