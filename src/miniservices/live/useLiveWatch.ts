import { useEffect, useRef, useState } from 'react';
import { useInterval } from '../../ui/useInterval';

const watchSeconds = 5;
/** A page that has just loaded still moves. */
const settlingMs = 1000;

/** How long the user has watched. It begins once the page is there, and goes on when that loads anew. */
export function useLiveWatch(isCounted: boolean) {
  const [isLoading, setIsLoading] = useState(true);
  const [hasBegun, setHasBegun] = useState(false);
  const [secondsLeft, setSecondsLeft] = useState(watchSeconds);
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(settling.current), []);
  useInterval(
    () => setSecondsLeft(secondsLeft - 1),
    isCounted && hasBegun && secondsLeft > 0 ? 1000 : null,
  );
  return {
    isLoading,
    secondsLeft,
    events: {
      onLoadStart() {
        clearTimeout(settling.current);
        setIsLoading(true);
      },
      onLoadEnd() {
        clearTimeout(settling.current);
        settling.current = setTimeout(() => {
          setIsLoading(false);
          setHasBegun(true);
        }, settlingMs);
      },
    },
  };
}
