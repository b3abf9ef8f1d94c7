import { ModalStore } from '../stores/ModalStore';
import { UserStore } from '../stores/UserStore';

/** Asks guests to sign in, because only members can ask sellers. Returns whether the user is a guest. */
export function promptGuestToSignIn(): boolean {
  if (!UserStore.userInfo.needsLogin) return false;
  ModalStore.setLoginModalState({ visible: true });
  return true;
}
