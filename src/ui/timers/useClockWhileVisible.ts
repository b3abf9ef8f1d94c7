import { NavigationContext } from '@react-navigation/native';
import { useContext, useMemo } from 'react';
import { VisibilityContext } from '../visibility/VisibilityProvider';
import { sharedClock } from './sharedClock';

/** Pauses the clock while the component is covered or out of view (see `VisibilityProvider`). */
export function useClockWhileVisible({ subscribe: subscribeToClock } = sharedClock) {
  const navigation = useContext(NavigationContext);
  const visibility = useContext(VisibilityContext);
  return useMemo(() => {
    const isVisible = () => navigation?.isFocused() !== false && visibility?.isVisible !== false;
    const subscribe = (listener: () => void) => {
      let stop: (() => void) | undefined;
      const updateSubscription = () => {
        if (isVisible() === Boolean(stop)) return;
        stop?.();
        stop = isVisible()
          ? subscribeToClock(() => (isVisible() ? listener() : updateSubscription()))
          : undefined;
        if (stop) listener();
      };
      updateSubscription();
      const unsubscribers = [
        navigation?.addListener('focus', updateSubscription),
        visibility?.subscribe(updateSubscription),
      ];
      return () => {
        stop?.();
        for (const unsubscribe of unsubscribers) unsubscribe?.();
      };
    };
    return { isVisible, subscribe };
  }, [navigation, visibility, subscribeToClock]);
}
