import { ModalStore } from '../stores/ModalStore';
import { UserStore } from '../stores/UserStore';

/** Returns whether the user is a guest. */
export function promptGuestToSignIn(): boolean {
  if (!UserStore.userInfo.needsLogin) return false;
  ModalStore.setLoginModalState({ visible: true });
  return true;
}
