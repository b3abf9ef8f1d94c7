import { useEffect, useRef, useState } from 'react';
import { useInterval } from '../../ui/hooks/useInterval';

const watchSeconds = 5;
/** Delay before a page counts as loaded, because pages may redirect first. */
const settlingMs = 1000;

/** Counts down while the user watches. Starts once the page has loaded, and continues if the page reloads. */
export function useLiveWatchCountdown(isEnabled: boolean) {
  const [isLoading, setIsLoading] = useState(true);
  const [hasStarted, setHasStarted] = useState(false);
  const [secondsLeft, setSecondsLeft] = useState(watchSeconds);
  const settleTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(settleTimer.current), []);
  useInterval(
    () => setSecondsLeft(secondsLeft - 1),
    isEnabled && hasStarted && secondsLeft > 0 ? 1000 : null,
  );
  return {
    isLoading,
    secondsLeft,
    events: {
      onLoadStart() {
        clearTimeout(settleTimer.current);
        setIsLoading(true);
      },
      onLoadEnd() {
        clearTimeout(settleTimer.current);
        settleTimer.current = setTimeout(() => {
          setIsLoading(false);
          setHasStarted(true);
        }, settlingMs);
      },
    },
  };
}
