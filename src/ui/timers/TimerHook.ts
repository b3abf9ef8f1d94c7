import { useEffect, useRef, useSyncExternalStore } from 'react';
import { type CountdownFormat, timeFormatterV2 } from '../../text/timeFormatterV2';
import { toEpochMs } from '../../text/toKoreanTime';
import { sharedClock } from './sharedClock';
import { useClockWhileVisible } from './useClockWhileVisible';

export interface CountdownOptions extends CountdownFormat {
  /** The countdown ends `timerMinutes` after this time, by the phone's clock and not by the server's clock. */
  timeStamp: Date | number | string | null | undefined;
  timerMinutes?: number;
  /** In milliseconds. 100 shows tenths of a second, 1000 whole seconds. */
  interval?: number;
  onTimeEnd?: (() => void) | null;
}

/** Returns the remaining time of a countdown. Import it as `useTimer`, so that the linter recognizes a hook. */
export function Timer({
  timeStamp,
  timerMinutes = 1440,
  interval = 100,
  onTimeEnd,
  ...format
}: CountdownOptions) {
  const end = toEpochMs(timeStamp) + timerMinutes * 60_000;
  const hasEnded = () => end <= sharedClock.now();
  // Changes to 'over' at the end, so that the component renders again even if the formatted text already shows zero.
  const text = useSyncExternalStore(useClockWhileVisible().subscribe, () =>
    hasEnded() ? 'over' : timeFormatterV2(end - sharedClock.now(), interval, format),
  );

  const latestOnTimeEnd = useRef(onTimeEnd);
  latestOnTimeEnd.current = onTimeEnd;
  const hasCallback = Boolean(onTimeEnd);
  useEffect(() => {
    if (!hasCallback) return;
    // Pauses before `onTimeEnd`, to prevent an endless loop if the backend keeps sending expired countdowns.
    const callbackTime = Math.max(end, Date.now() + interval);
    const stop = sharedClock.subscribe(() => {
      if (!(sharedClock.now() >= callbackTime)) return;
      stop();
      latestOnTimeEnd.current?.();
    });
    return stop;
  }, [end, interval, hasCallback]);

  return {
    /** In milliseconds. Unused so far, but kept on purpose (see CONTRIBUTING.md). */
    leftTime: Math.max(0, end - sharedClock.now()),
    formattedTime: text === 'over' ? timeFormatterV2(0, interval) : text,
  };
}
