import { ModalStore } from '../stores/ModalStore';
import { UserStore } from '../stores/UserStore';

/** Sellers answer members. A guest is invited to become one before a word is written. */
export function promptGuestToSignIn(): boolean {
  if (!UserStore.userInfo.needsLogin) return false;
  ModalStore.setLoginModalState({ visible: true });
  return true;
}
