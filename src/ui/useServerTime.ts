import { useEffect, useSyncExternalStore } from 'react';
import { readServerClock, serverNow } from '../stores/serverClock';
import { sharedClock } from './sharedClock';

/** What follows from the time on the server's clock, such as an hour or a text. The component is drawn anew when that changes. */
export function useServerTime<Value extends string | number | boolean>(
  valueAt: (now: number) => Value,
): Value {
  useEffect(() => {
    readServerClock();
  }, []);
  return useSyncExternalStore(sharedClock.subscribe, () => valueAt(serverNow()));
}

/** How far the server's clock is ahead of the phone's, in milliseconds: countdowns run by the phone's. */
export const useServerLead = () =>
  useServerTime((now) => Math.round((now - Date.now()) / 1000) * 1000);
