import { NavigationContext } from '@react-navigation/native';
import { useCallback, useContext } from 'react';
import { useMountedRef } from './useMountedRef';

/**
 * Returns a function that tells whether the component is mounted and its screen focused. Check it before a late
 * response opens something, which would otherwise appear on top of another screen.
 */
export function useFocusCheck() {
  const isMounted = useMountedRef();
  const navigation = useContext(NavigationContext);
  return useCallback(
    () => isMounted.current && navigation?.isFocused() !== false,
    [isMounted, navigation],
  );
}
