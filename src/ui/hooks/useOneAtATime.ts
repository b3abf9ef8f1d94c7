import { useCallback, useRef, useState } from 'react';

/** Returns whether a task is running, and a function that runs a task. Calls during a task are ignored. */
export function useOneAtATime() {
  const isLocked = useRef(false);
  const [isBusy, setIsBusy] = useState(false);

  const run = useCallback(async (task: () => unknown) => {
    // A ref, because the second tap of a double tap arrives before the component re-renders.
    if (isLocked.current) return;
    isLocked.current = true;
    setIsBusy(true);
    try {
      await task();
    } finally {
      isLocked.current = false;
      setIsBusy(false);
    }
  }, []);
  return [isBusy, run] as const;
}
