import { NavigationContext } from '@react-navigation/native';
import { useContext, useMemo } from 'react';
import { VisibilityContext } from './lists/VisibilityProvider';
import { sharedClock } from './sharedClock';

/**
 * The shared clock for what is only looked at. Under another screen, or scrolled out of an `VisibilityProvider`, it stands still, and
 * is right again as soon as somebody sees it.
 */
export function useClockWhileVisible() {
  const navigation = useContext(NavigationContext);
  const section = useContext(VisibilityContext);
  return useMemo(() => {
    const isSeen = () => navigation?.isFocused() !== false && section?.isSeen !== false;
    const subscribe = (listener: () => void) => {
      let stop: (() => void) | undefined;
      const follow = () => {
        if (isSeen() === Boolean(stop)) return;
        stop?.();
        stop = isSeen()
          ? sharedClock.subscribe(() => (isSeen() ? listener() : follow()))
          : undefined;
        if (stop) listener();
      };
      follow();
      const ends = [navigation?.addListener('focus', follow), section?.subscribe(follow)];
      return () => {
        stop?.();
        for (const end of ends) end?.();
      };
    };
    return { isSeen, subscribe };
  }, [navigation, section]);
}
