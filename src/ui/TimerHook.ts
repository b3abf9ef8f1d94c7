import { useEffect, useRef, useSyncExternalStore } from 'react';
import { type CountdownFormat, timeFormatterV2 } from '../text/timeFormatterV2';
import { toEpochMs } from '../text/toKoreanTime';
import { sharedClock } from './sharedClock';
import { useClockWhileVisible } from './useClockWhileVisible';

export interface CountdownOptions extends CountdownFormat {
  /**
   * The countdown ends `timerMinutes` after this time. It uses the phone's clock, so subtract `useServerClockOffset()`
   * from a server time. Without a time it shows nothing and never ends.
   */
  timeStamp: Date | number | string | null | undefined;
  timerMinutes?: number;
  /** In milliseconds. 100 shows tenths of a second, 1000 whole seconds. */
  interval?: number;
  onTimeEnd?: (() => void) | null;
}

/**
 * A hook. Import it as `useTimer`, because the linter takes `Timer` for a component. Re-renders its caller when the
 * text changes, not with every tick.
 */
export function Timer({
  timeStamp,
  timerMinutes = 1440,
  interval = 100,
  onTimeEnd,
  ...format
}: CountdownOptions) {
  const end = toEpochMs(timeStamp) + timerMinutes * 60_000;
  const hasEnded = () => end <= sharedClock.now();
  // A separate value for the end, because the last second already has the same text.
  const text = useSyncExternalStore(useClockWhileVisible().subscribe, () =>
    hasEnded() ? 'over' : timeFormatterV2(end - sharedClock.now(), interval, format),
  );

  const latestOnTimeEnd = useRef(onTimeEnd);
  latestOnTimeEnd.current = onTimeEnd;
  const hasCallback = Boolean(onTimeEnd);
  useEffect(() => {
    if (!hasCallback) return;
    // If the countdown has already ended, the callback still waits for one tick. Otherwise an owner that reloads in
    // `onTimeEnd` might reload again and again without a pause.
    const callbackTime = Math.max(end, Date.now() + interval);
    const stop = sharedClock.subscribe(() => {
      if (!(sharedClock.now() >= callbackTime)) return;
      stop();
      latestOnTimeEnd.current?.();
    });
    return stop;
  }, [end, interval, hasCallback]);

  return {
    leftTime: Math.max(0, end - sharedClock.now()),
    formattedTime: text === 'over' ? timeFormatterV2(0, interval) : text,
  };
}
