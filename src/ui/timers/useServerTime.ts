import { useEffect, useSyncExternalStore } from 'react';
import {
  getServerClockOffset,
  rolloverDelayMs,
  serverNow,
  syncServerClock,
} from '../../stores/serverClock';
import { epochDayInKorea, hourInKorea } from '../../text/hoursInKorea';
import { hourClock, sharedClock } from './sharedClock';
import { useClockWhileVisible } from './useClockWhileVisible';

type Primitive = string | number | boolean | undefined;

function useTimeBy<Value extends Primitive>(
  subscribe: typeof sharedClock.subscribe,
  getValue: (now: number) => Value,
): Value {
  useEffect(syncServerClock, []);
  return useSyncExternalStore(subscribe, () => getValue(serverNow()));
}

/** Returns a value that depends on the server time, such as the current hour. Re-renders when the value changes. */
export const useServerTime = <Value extends Primitive>(getValue: (now: number) => Value) =>
  useTimeBy(sharedClock.subscribe, getValue);

/**
 * Returns a number that changes each day, shortly after midnight in Korea, when the backend has the data of the new day.
 * Pass it as `refetchKey` to reload today's data, or put it into the key of a query.
 */
export const useServerDay = () =>
  useTimeBy(hourClock.subscribe, (now) => epochDayInKorea(now - rolloverDelayMs));

/**
 * Returns the hour in Korea. The hour changes a few seconds late, when the backend has the new deals. Doesn't update while
 * the component isn't visible.
 */
export const useTimeDealTimeState = () =>
  useTimeBy(useClockWhileVisible(hourClock).subscribe, (now) => hourInKorea(now - rolloverDelayMs));

/** Like `useServerTime`, but doesn't update while the component isn't visible. */
export const useServerTimeWhileVisible = <Value extends Primitive>(
  getValue: (now: number) => Value,
) => useTimeBy(useClockWhileVisible().subscribe, getValue);

/**
 * Returns by how many milliseconds the server's clock is ahead of the phone's clock. Returns `undefined` until the
 * first request has ended, and 0 if no request has succeeded yet.
 */
export const useServerClockOffset = () => useServerTimeWhileVisible(getServerClockOffset);
