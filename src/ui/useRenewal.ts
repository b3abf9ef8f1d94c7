import { NavigationContext } from '@react-navigation/native';
import { reaction } from 'mobx';
import { useContext, useEffect, useRef } from 'react';
import { longAbsences } from '../stores/absence';

const firstPauseMs = 5000;

/**
 * After a long absence runs `renew`: at once on the screen in front, on a covered one when it comes to the front. What is
 * there stays meanwhile, and if `renew` answers that nothing came. Then it runs again after a pause, ever less often: a
 * phone that wakes up has no network yet.
 */
export function useRenewal(renew: () => Promise<boolean>) {
  const latest = useRef(renew);
  latest.current = renew;
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    let renewedAfter = longAbsences();
    let isOpen = true;
    let pause: ReturnType<typeof setTimeout>;
    const look = async (pauseMs = firstPauseMs) => {
      clearTimeout(pause);
      const before = renewedAfter;
      if (before === longAbsences() || navigation?.isFocused() === false) return;
      renewedAfter = longAbsences();
      if ((await latest.current()) || !isOpen) return;
      renewedAfter = before;
      pause = setTimeout(look, pauseMs, 2 * pauseMs);
    };
    const stopWaiting = reaction(longAbsences, () => look());
    const stopListening = navigation?.addListener('focus', () => look());
    return () => {
      isOpen = false;
      clearTimeout(pause);
      stopWaiting();
      stopListening?.();
    };
  }, [navigation]);
}
