import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useCallback } from 'react';

/**
 * Returns a function that closes the calling component's screen, but nothing on top of it. Use it for screens that
 * close themselves later, for example when a deal ends, because `goBack` would close the focused screen. With a
 * `count`, the screens right below close as well, but never the first one.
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
