import { NavigationContext } from '@react-navigation/native';
import { reaction } from 'mobx';
import { useContext, useEffect, useRef } from 'react';
import { longAbsences } from '../stores/absence';

/**
 * After a long absence runs `renew`: at once on the screen in front, on a covered one when it comes to the front. What is
 * there stays meanwhile, and if `renew` answers that nothing came. Then it runs again the next time.
 */
export function useRenewal(renew: () => Promise<boolean>) {
  const latest = useRef(renew);
  latest.current = renew;
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    let renewedAfter = longAbsences();
    const look = async () => {
      const before = renewedAfter;
      if (before === longAbsences() || navigation?.isFocused() === false) return;
      renewedAfter = longAbsences();
      if (!(await latest.current())) renewedAfter = before;
    };
    const stopWaiting = reaction(longAbsences, look);
    const stopListening = navigation?.addListener('focus', look);
    return () => {
      stopWaiting();
      stopListening?.();
    };
  }, [navigation]);
}
