import { useEffect, useRef } from 'react';

/** `null` pauses the calls. */
export function useInterval(callback: () => void, delay: number | null) {
  const latestCallback = useRef(callback);
  latestCallback.current = callback;
  useEffect(() => {
    if (delay === null) return;
    const timer = setInterval(() => latestCallback.current(), delay);
    return () => clearInterval(timer);
  }, [delay]);
}
