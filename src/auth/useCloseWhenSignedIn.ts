import { useIsFocused } from '@react-navigation/native';
import { when } from 'mobx';
import { useEffect } from 'react';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { UserStore } from '../stores/UserStore';

/**
 * Closes a covered screen when the user signs in on a screen above it. Otherwise, the back button would lead to the
 * covered screen. A focused screen has to close itself.
 */
export function useCloseWhenSignedIn() {
  const closeScreen = useCloseScreen();
  const isFocused = useIsFocused();
  useEffect(
    () =>
      isFocused
        ? undefined
        : when(
            () => !UserStore.userInfo.needsLogin,
            () => closeScreen(),
          ),
    [isFocused, closeScreen],
  );
}
