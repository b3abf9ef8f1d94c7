import { useEffect, useRef, useSyncExternalStore } from 'react';
import { type CountdownFormat, timeFormatterV2 } from '../text/timeFormatterV2';
import { toEpochMs } from '../text/toKoreanTime';
import { sharedClock } from './sharedClock';
import { useClockWhileVisible } from './useClockWhileVisible';

export interface CountdownOptions extends CountdownFormat {
  /**
   * The countdown ends `timerMinutes` after it. Without a date there is nothing to show and nothing ends. The phone's clock
   * counts: `useServerClockOffset` tells how far that of the shop is ahead.
   */
  timeStamp: Date | number | string | null | undefined;
  timerMinutes?: number;
  /** 100 shows tenths of a second, 1000 whole seconds. */
  interval?: number;
  /** Called once. */
  onTimeEnd?: (() => void) | null;
}

/**
 * A hook: import it as `useTimer`, or the linter takes it for a component. Who calls it redraws when the text changes,
 * not with every tick.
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
  // The end is a value of its own: the last second already reads like it.
  const text = useSyncExternalStore(useClockWhileVisible().subscribe, () =>
    hasEnded() ? 'over' : timeFormatterV2(end - sharedClock.now(), interval, format),
  );

  const latestOnTimeEnd = useRef(onTimeEnd);
  latestOnTimeEnd.current = onTimeEnd;
  const hasCallback = Boolean(onTimeEnd);
  useEffect(() => {
    if (!hasCallback) return;
    // One that is over when it appears waits a tick, or an owner that loads anew would do so without a pause.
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
