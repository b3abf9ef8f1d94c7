import { ModalStore } from '../stores/ModalStore';
import { UserStore } from '../stores/UserStore';

/** Asks guests to sign in before they write anything, because only members can ask sellers. Returns whether it did. */
export function promptGuestToSignIn(): boolean {
  if (!UserStore.userInfo.needsLogin) return false;
  ModalStore.setLoginModalState({ visible: true });
  return true;
}
