import { when } from 'mobx';
import { useEffect } from 'react';
import { UserStore } from '../stores/UserStore';
import { useKakaoSignIn } from './useKakaoSignIn';

/**
 * `useKakaoSignIn` for a sheet or dialog that only guests need. Calls `close` if the user signs in on another screen
 * that covers the sheet.
 */
export function useKakaoSignInForSheet(isOpen: boolean, close: () => void) {
  const kakao = useKakaoSignIn();
  // While the sheet itself signs in, it stays open until its own sign-in has ended.
  const isWaiting = isOpen && !kakao.isSigningIn;
  // biome-ignore lint/correctness/useExhaustiveDependencies: `close` may change with each render
  useEffect(() => {
    if (isWaiting && UserStore.isGuest) return when(() => !UserStore.isGuest, close);
  }, [isWaiting]);
  return kakao;
}
