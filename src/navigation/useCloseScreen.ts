import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useCallback } from 'react';

/**
 * Returns a function that closes the calling component's screen, even if another screen is on top. A `count` of 2 also
 * closes the screen below.
 */
export function useCloseScreen(): (count?: number) => void {
  const navigation = useNavigation();
  const { key } = useRoute();
  return useCallback(
    (count = 1) => {
      const { key: target, routes } = navigation.getState() ?? {};
      if (!routes?.some((route) => route.key === key)) return;
      navigation.dispatch({ ...StackActions.pop(count), source: key, target });
    },
    [navigation, key],
  );
}
