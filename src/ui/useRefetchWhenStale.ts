import { NavigationContext } from '@react-navigation/native';
import { reaction } from 'mobx';
import { useContext, useEffect, useRef } from 'react';
import { backoffDelay } from '../platform/backoffDelay';
import { staleResumes } from '../stores/sync/resume';

/** What is on the screen is asked for again earlier than the rest. A phone that wakes up has no network yet. */
const firstBackoffMs = 5000;

/**
 * After a long absence runs `renew`, and whenever there is another `occasion`, such as the next hour: at once on the screen
 * in front, on a covered one when it comes to the front. What is there stays meanwhile, and if `renew` answers that nothing
 * came. Then it runs again after a pause, ever less often.
 */
export function useRefetchWhenStale(renew: () => Promise<boolean>, occasion: string | number = '') {
  const latest = useRef({ renew, occasion });
  latest.current = { renew, occasion };
  const lookAgain = useRef(() => {});
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    const now = () => `${staleResumes()} ${latest.current.occasion}`;
    let renewed = now();
    let isOpen = true;
    let pause: ReturnType<typeof setTimeout>;
    const look = async (failures = 0) => {
      clearTimeout(pause);
      const before = renewed;
      if (before === now() || navigation?.isFocused() === false) return;
      renewed = now();
      if ((await latest.current.renew()) || !isOpen) return;
      renewed = before;
      pause = setTimeout(look, backoffDelay(failures + 1, firstBackoffMs), failures + 1);
    };
    lookAgain.current = look;
    const stopWaiting = reaction(staleResumes, () => look());
    const stopListening = navigation?.addListener('focus', () => look());
    return () => {
      isOpen = false;
      clearTimeout(pause);
      stopWaiting();
      stopListening?.();
    };
  }, [navigation]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the occasion itself is what counts
  useEffect(() => {
    lookAgain.current();
  }, [occasion]);
}
