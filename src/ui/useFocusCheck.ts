import { NavigationContext } from '@react-navigation/native';
import { useCallback, useContext } from 'react';
import { useMountedRef } from './useMountedRef';

/**
 * Gives the function that tells whether this is still open, on the screen in front: what comes late must not lie over
 * another one.
 */
export function useFocusCheck() {
  const isMounted = useMountedRef();
  const navigation = useContext(NavigationContext);
  return useCallback(
    () => isMounted.current && navigation?.isFocused() !== false,
    [isMounted, navigation],
  );
}
