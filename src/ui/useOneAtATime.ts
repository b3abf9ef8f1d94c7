import { useCallback, useRef, useState } from 'react';

/** Whether a task runs, and the function that runs one: a press while one runs does nothing. */
export function useOneAtATime() {
  const isLocked = useRef(false);
  const [isBusy, setIsBusy] = useState(false);

  const run = useCallback(async (task: () => unknown) => {
    // The second of two quick presses comes before the first has been drawn.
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
