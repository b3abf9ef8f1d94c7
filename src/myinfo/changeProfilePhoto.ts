import { addImages } from '../net/addImages';
import type { PickedImage } from '../net/records/PickedImage';
import { service } from '../net/service';
import { alert } from '../platform/dialogs';
import { UserStore } from '../stores/UserStore';

/** Shows the new picture at once, and the old one again if the server doesn't take it. */
export async function changeProfilePhoto(photo: PickedImage) {
  const before = UserStore.userInfo.userImageUri ?? '';
  UserStore.setUserImageUri(photo.sourceUri);
  const form = new FormData();
  form.append('name', 'Image Upload');
  await addImages(form, [photo]);
  const answer = await service('backendUrl').post<{ s3Uri: string }>(
    '/users/profiles/images',
    form,
  );
  if (answer?.status === 200) return;
  UserStore.setUserImageUri(before);
  alert('프로필 사진 업로드 실패', '잠시 후에 다시 시도해주세요.', [{ text: '확인' }]);
}
