import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';

/**
 * Another number each time that the screen is opened again after a failure. A tab stays where it is: nothing else would
 * ask once more for what did not come.
 */
export function useRetryOnReturn(hasFailed: boolean): number {
  const [attempt, setAttempt] = useState(0);
  const latest = useRef(hasFailed);
  latest.current = hasFailed;
  useFocusEffect(
    useCallback(() => {
      if (latest.current) setAttempt((before) => before + 1);
    }, []),
  );
  return attempt;
}
