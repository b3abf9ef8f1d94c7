import { NavigationContext } from '@react-navigation/native';
import { useCallback, useContext } from 'react';
import { sharedClock } from './sharedClock';

/** Subscribes to the shared clock for what is only looked at: under another screen it stands still. */
export function useClockInFront() {
  const navigation = useContext(NavigationContext);
  return useCallback(
    (listener: () => void) =>
      sharedClock.subscribe(() => {
        if (navigation?.isFocused() !== false) listener();
      }),
    [navigation],
  );
}
