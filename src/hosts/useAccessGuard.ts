import { useEffect } from 'react';
import { alert } from '../platform/dialogs';
import { useConfirmedToggle } from '../stores/experiments/useConfirmedToggle';
import { UserStore } from '../stores/UserStore';
import { useCloseOrGoBack } from '../webview/useCloseOrGoBack';

interface AccessRules {
  /** The service is open to this user. */
  isOpen?: boolean;
  /** What a guest reads. */
  guestTitle?: string;
  guestText?: string;
}

/** Sends those back who cannot use a service, and says why. Answers whether the user may stay. Observers only. */
export function useAccessGuard({
  isOpen = true,
  guestTitle = '로그인이 필요한 서비스에요',
  guestText,
}: AccessRules = {}): boolean {
  const close = useCloseOrGoBack();
  const { isGuest } = UserStore;
  const isOpenConfirmed = useConfirmedToggle(isOpen);
  const isRefused = isGuest || isOpenConfirmed === false;
  // biome-ignore lint/correctness/useExhaustiveDependencies: said once, for the reason of that moment
  useEffect(() => {
    if (!isRefused) return;
    if (isGuest) alert(guestTitle, guestText);
    else alert('지금은 서비스를 이용하실 수 없어요');
    close();
  }, [isRefused]);
  return !isRefused && isOpen;
}
