import { useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import { useCloseScreen } from '../navigation/useCloseScreen';

/** Closes the screen of a page, or `count` screens with those right below it. From a tab it leads back while it is open. */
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
