import { useIsFocused } from '@react-navigation/native';
import { when } from 'mobx';
import { useEffect } from 'react';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { UserStore } from '../stores/UserStore';

/**
 * A screen for guests that lies under another one closes when its user becomes a member there: the way back must not
 * lead to it. The screen in front ends itself.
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
