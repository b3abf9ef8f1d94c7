import { useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import { useCloseScreen } from '../navigation/useCloseScreen';

/**
 * Returns a function that closes the page's screen. A `count` above 1 also closes screens below. In a focused tab, the
 * function goes back instead.
 */
export function useCloseOrGoBack(): (count?: number) => void {
  const navigation = useNavigation();
  const close = useCloseScreen();
  return useCallback(
    (count) => {
      if (navigation.getState()?.type === 'stack') close(count);
      else if (navigation.isFocused()) navigation.goBack();
    },
    [navigation, close],
  );
}
