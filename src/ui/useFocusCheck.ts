import { NavigationContext } from '@react-navigation/native';
import { useCallback, useContext } from 'react';
import { useMountedRef } from './useMountedRef';

/**
 * Returns a function that tells whether the component is mounted and its screen focused. Call it before you open
 * something after a request, because the user may have moved on to another screen.
 */
export function useFocusCheck() {
  const isMounted = useMountedRef();
  const navigation = useContext(NavigationContext);
  return useCallback(
    () => isMounted.current && navigation?.isFocused() !== false,
    [isMounted, navigation],
  );
}
