import { pickProfilePhoto } from '../auth/pickProfilePhoto';
import { alert } from '../platform/dialogs';
import { saveProfilePhoto } from '../stores/user/profilePhoto';
import { defaultPermissionMessages } from '../ui/inputs/pickWithPermission';

export async function changeProfilePhoto() {
  const photo = await pickProfilePhoto(defaultPermissionMessages);
  if (photo && !(await saveProfilePhoto(photo)))
    alert('프로필 사진 업로드 실패', '잠시 후에 다시 시도해주세요.');
}
