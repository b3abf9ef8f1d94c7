import { useEffect, useSyncExternalStore } from 'react';
import { readServerClock, serverLead, serverNow } from '../stores/serverClock';
import { sharedClock } from './sharedClock';
import { useClockInSight } from './useClockInSight';

/**
 * What follows from the time on the server's clock, such as an hour or a text. The component is drawn anew when that
 * changes.
 */
export function useServerTime<Value extends string | number | boolean | undefined>(
  valueAt: (now: number) => Value,
): Value {
  useEffect(() => {
    readServerClock();
  }, []);
  return useSyncExternalStore(sharedClock.subscribe, () => valueAt(serverNow()));
}

/** The same for what is only looked at, such as a text that counts down: it stands still while nobody sees it. */
export function useShownServerTime<Value extends string | number | undefined>(
  valueAt: (now: number) => Value,
): Value {
  useEffect(() => {
    readServerClock();
  }, []);
  return useSyncExternalStore(useClockInSight().subscribe, () => valueAt(serverNow()));
}

/** For countdowns, which run by the phone's clock: how far the server's is ahead of it, as soon as that is known. */
export const useServerLead = () => useShownServerTime(serverLead);
