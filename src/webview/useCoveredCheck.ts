import { useNavigation, useRoute } from '@react-navigation/native';
import { useCallback } from 'react';

/** Gives the function that answers whether another screen lies over this one at that moment. */
export function useCoveredCheck(): () => boolean {
  const navigation = useNavigation();
  const { key } = useRoute();
  return useCallback(
    () =>
      !navigation.isFocused() && !!navigation.getState()?.routes.some((route) => route.key === key),
    [navigation, key],
  );
}
