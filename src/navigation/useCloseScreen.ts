import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useCallback } from 'react';

/**
 * Closes the screen that this is drawn in and leaves what lies on top of it: for a screen that ends itself later,
 * when a deal runs out or an answer comes. `goBack` would close the screen in front. With a `count` the screens right
 * below it close as well, but never the first of all.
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
