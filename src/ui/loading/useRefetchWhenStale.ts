import { NavigationContext } from '@react-navigation/native';
import { reaction } from 'mobx';
import { useContext, useEffect, useRef, useSyncExternalStore } from 'react';
import { backoffDelay } from '../../platform/backoffDelay';
import { getStaleResumeCount } from '../../stores/sync/resume';

/** The first retry comes soon, because a phone may have no network right after waking up. */
const firstBackoffMs = 5000;

const subscribeToResumes = (notify: () => void) => reaction(getStaleResumeCount, notify);

/**
 * Refetches data after a long time in the background. `useRelayQuery` and `useRestList` already do this, except for
 * lists with `getStoredItems`.
 *
 * Also refetches the data for a new `refetchKey`. `refetch` gets whether the app was in the background for a long time.
 */
export function useRefetchWhenStale(
  refetch: (hasResumed: boolean) => Promise<boolean>,
  refetchKey: string | number = '',
) {
  const latestOptions = useRef({ refetch, refetchKey });
  latestOptions.current = { refetch, refetchKey };
  const checkAgain = useRef(() => {});
  const navigation = useContext(NavigationContext);
  const resumeCount = useSyncExternalStore(subscribeToResumes, getStaleResumeCount);
  useEffect(() => {
    const getVersion = () => ({
      resumeCount: getStaleResumeCount(),
      key: latestOptions.current.refetchKey,
    });
    let fetched = getVersion();
    let isOpen = true;
    let retryTimer: ReturnType<typeof setTimeout>;
    const refetchIfStale = async (failures = 0) => {
      clearTimeout(retryTimer);
      const previous = fetched;
      const current = getVersion();
      const hasResumed = previous.resumeCount !== current.resumeCount;
      if (!hasResumed && previous.key === current.key) return;
      if (navigation?.isFocused() === false) return;
      fetched = current;
      if ((await latestOptions.current.refetch(hasResumed)) || !isOpen) return;
      fetched = previous;
      retryTimer = setTimeout(
        refetchIfStale,
        backoffDelay(failures + 1, firstBackoffMs),
        failures + 1,
      );
    };
    checkAgain.current = refetchIfStale;
    const stopListening = navigation?.addListener('focus', () => refetchIfStale());
    return () => {
      isOpen = false;
      clearTimeout(retryTimer);
      stopListening?.();
    };
  }, [navigation]);
  // An effect, because `refetchKey` may depend on the time and change only when the component renders after the resume.
  // A MobX reaction would refetch before that, and the new key would then cause a second refetch.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs for each new `refetchKey` and after each resume
  useEffect(() => {
    checkAgain.current();
  }, [refetchKey, resumeCount]);
}
