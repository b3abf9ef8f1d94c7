import { useEffect, useRef } from 'react';

/** Calls again and again, always the newest callback; a `delay` of null pauses. */
export function useInterval(callback: () => void, delay: number | null) {
  const latest = useRef(callback);
  latest.current = callback;
  useEffect(() => {
    if (delay === null) return;
    const timer = setInterval(() => latest.current(), delay);
    return () => clearInterval(timer);
  }, [delay]);
}
