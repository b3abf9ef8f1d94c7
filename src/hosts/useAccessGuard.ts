import { useEffect } from 'react';
import { alert } from '../platform/dialogs';
import { useConfirmedToggle } from '../stores/experiments/useConfirmedToggle';
import { UserStore } from '../stores/UserStore';
import { useCloseOrGoBack } from '../webview/useCloseOrGoBack';

interface AccessRules {
  /** Whether the service is available to this user. */
  isOpen?: boolean;
  guestTitle?: string;
  guestText?: string;
}

/** Closes the screen with an alert if the user can't use the service. Use this hook in an `observer`. */
export function useAccessGuard({
  isOpen = true,
  guestTitle = '로그인이 필요한 서비스에요',
  guestText,
}: AccessRules = {}): boolean {
  const close = useCloseOrGoBack();
  const { isGuest } = UserStore;
  const isOpenConfirmed = useConfirmedToggle(isOpen);
  const isRefused = isGuest || isOpenConfirmed === false;
  // biome-ignore lint/correctness/useExhaustiveDependencies: alerts only once
  useEffect(() => {
    if (!isRefused) return;
    if (isGuest) alert(guestTitle, guestText);
    else alert('지금은 서비스를 이용하실 수 없어요');
    close();
  }, [isRefused]);
  return !isRefused && isOpen;
}
