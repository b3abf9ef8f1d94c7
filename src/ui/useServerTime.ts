import { useEffect, useSyncExternalStore } from 'react';
import { readServerClock, serverLead, serverNow } from '../stores/serverClock';
import { sharedClock } from './sharedClock';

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

/** For countdowns, which run by the phone's clock: how far the server's is ahead of it, as soon as that is known. */
export const useServerLead = () => useServerTime(serverLead);
