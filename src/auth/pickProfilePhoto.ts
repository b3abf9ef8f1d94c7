import { PermissionsUtils } from '../platform/PermissionsUtils';
import { type PermissionMessages, pickWithPermission } from '../ui/inputs/pickWithPermission';

const signUpMessages: PermissionMessages = {
  limited:
    '주미보에 일부 사진만  권한을 허용하셨습니다. \n더 많은 사진에 권한을 설정하고 싶으신가요?',
  denied: '프로필 사진을 업로드하시려면 앨범 접근 권한을 허용으로 설정해주세요.',
};

const openPicker = () =>
  PermissionsUtils.selectSingleImage({
    width: 300,
    height: 300,
    cropping: true,
    cropperCircleOverlay: true,
    mediaType: 'photo',
  });

/** Returns `undefined` if the user cancels or refuses the permission. */
export const pickProfilePhoto = (messages = signUpMessages) =>
  pickWithPermission(openPicker, messages);
