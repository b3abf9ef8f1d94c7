import { NavigationContext } from '@react-navigation/native';
import { useCallback, useContext } from 'react';
import { useMountedRef } from './useMountedRef';

/**
 * Returns a function that tells whether the component is mounted and its screen focused. Call this function after a
 * request, before you open something.
 */
export function useFocusCheck() {
  const isMounted = useMountedRef();
  const navigation = useContext(NavigationContext);
  return useCallback(
    () => isMounted.current && navigation?.isFocused() !== false,
    [isMounted, navigation],
  );
}
