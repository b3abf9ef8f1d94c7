import { useIsFocused } from '@react-navigation/native';
import { when } from 'mobx';
import { useEffect } from 'react';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { UserStore } from '../stores/UserStore';

/** Closes this screen when the user signs in on another screen that covers it. */
export function useCloseAfterSignInAbove() {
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
