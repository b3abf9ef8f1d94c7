import type { PickedImage } from '../net/records/PickedImage';
import { sendProfilePhoto } from '../net/sendProfilePhoto';
import { alert } from '../platform/dialogs';
import { UserStore } from '../stores/UserStore';

/** Shows the new picture at once, and the old one again if the server doesn't take it. */
export async function changeProfilePhoto(photo: PickedImage) {
  const before = UserStore.userInfo.userImageUri ?? '';
  UserStore.setUserImageUri(photo.sourceUri);
  const answer = await sendProfilePhoto(photo).catch(() => undefined);
  if (answer?.status === 200) return;
  UserStore.setUserImageUri(before);
  alert('프로필 사진 업로드 실패', '잠시 후에 다시 시도해주세요.', [{ text: '확인' }]);
}
