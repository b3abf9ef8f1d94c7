import { useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import { useCloseScreen } from '../navigation/useCloseScreen';

/** Returns a function that closes `count` screens. Outside of a stack navigator, the function goes back one screen. */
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
