import { NavigationContext } from '@react-navigation/native';
import { useCallback, useContext } from 'react';
import { sharedClock } from './sharedClock';

/**
 * Subscribes to the shared clock for what is only looked at: under another screen it stands still, and is right again as
 * soon as that has gone.
 */
export function useClockInFront() {
  const navigation = useContext(NavigationContext);
  return useCallback(
    (listener: () => void) => {
      const stops = [
        sharedClock.subscribe(() => {
          if (navigation?.isFocused() !== false) listener();
        }),
        navigation?.addListener('focus', listener),
      ];
      return () => {
        for (const stop of stops) stop?.();
      };
    },
    [navigation],
  );
}
