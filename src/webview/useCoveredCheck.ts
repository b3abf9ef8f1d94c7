import { useNavigation, useRoute } from '@react-navigation/native';
import { useCallback } from 'react';

/** Returns a function that tells whether another screen covers this one when it is called. */
export function useCoveredCheck(): () => boolean {
  const navigation = useNavigation();
  const { key } = useRoute();
  return useCallback(
    () =>
      !navigation.isFocused() && !!navigation.getState()?.routes.some((route) => route.key === key),
    [navigation, key],
  );
}
