import { useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import { useCloseScreen } from '../navigation/useCloseScreen';

/**
 * Returns a function that closes the page's screen, or `count` screens from this one downwards. In a tab, it goes back,
 * but only while the tab is focused.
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
