import { NavigationContext } from '@react-navigation/native';
import { reaction } from 'mobx';
import { useContext, useEffect, useRef } from 'react';
import { backoffDelay } from '../platform/backoffDelay';
import { getStaleResumeCount } from '../stores/sync/resume';

/** The first retry comes soon, because a phone may have no network right after waking up. */
const firstBackoffMs = 5000;

/**
 * Refetches data after a long time in the background. `useRelayQuery` and `useRestList` already do this, except for
 * lists with `getStoredItems`.
 */
export function useRefetchWhenStale(
  refetch: () => Promise<boolean>,
  refetchKey: string | number = '',
) {
  const latestOptions = useRef({ refetch, refetchKey });
  latestOptions.current = { refetch, refetchKey };
  const checkAgain = useRef(() => {});
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    const getCurrentKey = () => `${getStaleResumeCount()} ${latestOptions.current.refetchKey}`;
    let fetchedKey = getCurrentKey();
    let isOpen = true;
    let retryTimer: ReturnType<typeof setTimeout>;
    const refetchIfStale = async (failures = 0) => {
      clearTimeout(retryTimer);
      const previousKey = fetchedKey;
      if (previousKey === getCurrentKey() || navigation?.isFocused() === false) return;
      fetchedKey = getCurrentKey();
      if ((await latestOptions.current.refetch()) || !isOpen) return;
      fetchedKey = previousKey;
      retryTimer = setTimeout(
        refetchIfStale,
        backoffDelay(failures + 1, firstBackoffMs),
        failures + 1,
      );
    };
    checkAgain.current = refetchIfStale;
    const stopReaction = reaction(getStaleResumeCount, () => refetchIfStale());
    const stopListening = navigation?.addListener('focus', () => refetchIfStale());
    return () => {
      isOpen = false;
      clearTimeout(retryTimer);
      stopReaction();
      stopListening?.();
    };
  }, [navigation]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs for each new `refetchKey`
  useEffect(() => {
    checkAgain.current();
  }, [refetchKey]);
}
