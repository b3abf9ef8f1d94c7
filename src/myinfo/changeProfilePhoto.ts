import { pickProfilePhoto } from '../auth/pickProfilePhoto';
import { sendProfilePhoto } from '../net/sendProfilePhoto';
import { alert } from '../platform/dialogs';
import { UserStore } from '../stores/UserStore';

const words = {
  limited: '주미보에 일부 사진만  권한을 허용하셨습니다.\n더 많은 사진에 권한을 설정하고 싶나요?',
  denied: '프로필 사진을 업로드하시려면 앨범 권한을 허용으로 설정해주세요.',
};

/** Lets the user choose a picture and shows it at once; the old one comes back if the server doesn't take it. */
export async function changeProfilePhoto() {
  const photo = await pickProfilePhoto(words);
  if (!photo) return;
  const before = UserStore.userInfo.userImageUri ?? '';
  UserStore.setUserImageUri(photo.sourceUri);
  const answer = await sendProfilePhoto(photo).catch(() => undefined);
  if (answer?.status === 200) return;
  // The next picture may have been chosen meanwhile.
  if (UserStore.userInfo.userImageUri === photo.sourceUri) UserStore.setUserImageUri(before);
  alert('프로필 사진 업로드 실패', '잠시 후에 다시 시도해주세요.', [{ text: '확인' }]);
}
