import { useNavigation, useRoute } from '@react-navigation/native';
import { useCallback } from 'react';

/** Returns a function that checks whether another screen covers this one. */
export function useCoveredCheck(): () => boolean {
  const navigation = useNavigation();
  const { key } = useRoute();
  return useCallback(
    () =>
      !navigation.isFocused() && !!navigation.getState()?.routes.some((route) => route.key === key),
    [navigation, key],
  );
}
