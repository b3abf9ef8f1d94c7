import { useEffect, useSyncExternalStore } from 'react';
import { getServerClockOffset, serverNow, syncServerClock } from '../stores/serverClock';
import { sharedClock } from './sharedClock';
import { useClockWhileVisible } from './useClockWhileVisible';

type Primitive = string | number | boolean | undefined;

function useTimeBy<Value extends Primitive>(
  subscribe: typeof sharedClock.subscribe,
  getValue: (now: number) => Value,
): Value {
  useEffect(syncServerClock, []);
  return useSyncExternalStore(subscribe, () => getValue(serverNow()));
}

/**
 * What follows from the time on the server's clock, such as an hour or the end of a sale. The component is drawn anew when
 * that changes, also while nobody sees it.
 */
export const useServerTime = <Value extends Primitive>(getValue: (now: number) => Value) =>
  useTimeBy(sharedClock.subscribe, getValue);

/** The same for what is only looked at, such as a text that counts down: it stands still while nobody sees it. */
export const useServerTimeWhileVisible = <Value extends Primitive>(
  getValue: (now: number) => Value,
) => useTimeBy(useClockWhileVisible().subscribe, getValue);

/** For countdowns, which run by the phone's clock: how far the server's is ahead of it, as soon as that is known. */
export const useServerClockOffset = () => useServerTimeWhileVisible(getServerClockOffset);
