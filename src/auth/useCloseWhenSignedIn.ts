import { useIsFocused } from '@react-navigation/native';
import { when } from 'mobx';
import { useEffect } from 'react';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { UserStore } from '../stores/UserStore';

/**
 * Closes this screen if the user signs in on another screen on top of it, so that going back doesn't return to it.
 * While focused, the screen has to close itself.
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
