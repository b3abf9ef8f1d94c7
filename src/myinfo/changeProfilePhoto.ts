import { pickProfilePhoto } from '../auth/pickProfilePhoto';
import { sendProfilePhoto } from '../net/sendProfilePhoto';
import { alert } from '../platform/dialogs';
import { UserStore } from '../stores/UserStore';
import { isSaved } from '../stores/user/isSaved';
import { usualPermissionWords } from '../ui/pickWithPermission';

/** Lets the user choose a picture and shows it at once; the old one comes back if the server doesn't take it. */
export async function changeProfilePhoto() {
  const photo = await pickProfilePhoto(usualPermissionWords);
  if (!photo) return;
  const before = UserStore.userInfo.userImageUri ?? '';
  UserStore.setUserImageUri(photo.sourceUri);
  const isTaken = await isSaved(
    sendProfilePhoto(photo),
    () => (UserStore.userInfo.userImageUri ?? '') !== before,
    () => {
      // The next picture may have been chosen meanwhile.
      if (UserStore.userInfo.userImageUri === photo.sourceUri) UserStore.setUserImageUri(before);
    },
  );
  if (!isTaken)
    alert('프로필 사진 업로드 실패', '잠시 후에 다시 시도해주세요.', [{ text: '확인' }]);
}
