import { useIsFocused } from '@react-navigation/native';
import { when } from 'mobx';
import { useEffect } from 'react';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { UserStore } from '../stores/UserStore';

/**
 * Closes a covered screen for guests once the user has signed in on a screen on top of it, so that going back doesn't
 * lead there. A focused screen closes itself.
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
