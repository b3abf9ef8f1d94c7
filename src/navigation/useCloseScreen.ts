import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useCallback } from 'react';

/**
 * Closes the screen that this is drawn in and leaves what lies on top of it: for a screen that ends itself later,
 * when a deal runs out or an answer comes. `goBack` would close the screen in front.
 */
export function useCloseScreen(): () => void {
  const navigation = useNavigation();
  const { key } = useRoute();
  return useCallback(() => {
    const { key: target, routes } = navigation.getState() ?? {};
    if (!routes?.some((route) => route.key === key)) return;
    navigation.dispatch({ ...StackActions.pop(), source: key, target });
  }, [navigation, key]);
}
