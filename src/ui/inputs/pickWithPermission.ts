import { alert } from '../../platform/dialogs';
import { openAppSettings } from '../../platform/links';
import { PermissionsUtils } from '../../platform/PermissionsUtils';
import { UserStore } from '../../stores/UserStore';

const title = '사진 접근 권한 설정';

export interface PermissionMessages {
  /** Text of the dialog if the user has allowed access to only some photos. */
  limited: string;
  /** Text of the dialog if the user hasn't allowed access. */
  denied: string;
}

export const defaultPermissionMessages: PermissionMessages = {
  limited: '주미보에 일부 사진만  권한을 허용하셨습니다.\n더 많은 사진에 권한을 설정하고 싶나요?',
  denied: '프로필 사진을 업로드하시려면 앨범 권한을 허용으로 설정해주세요.',
};

const offerMorePhotos = <Picked>(message: string, openPicker: () => Promise<Picked>) =>
  new Promise<Picked | undefined>((resolve) =>
    alert(title, message, [
      {
        text: '더 많은 사진 설정하기',
        onPress: () => {
          openAppSettings();
          resolve(undefined);
        },
      },
      { text: '제한된 권한으로 계속 진행하기', onPress: () => resolve(openPicker()) },
    ]),
  );

async function openIfAllowed<Picked>(
  openPicker: () => Promise<Picked>,
  { limited, denied }: PermissionMessages,
) {
  const { permission } = await PermissionsUtils.checkImageLibraryPermission();
  if (permission === 'granted') return openPicker();
  if (permission === 'limited') return offerMorePhotos(limited, openPicker);
  alert(title, denied, [
    { text: '설정하기', onPress: () => void openAppSettings() },
    { text: '다음에', style: 'cancel' },
  ]);
}

/**
 * Opens the photo picker if the user has allowed access to photos. Returns `undefined` if the picker wasn't opened or
 * has failed.
 */
export async function pickWithPermission<Picked>(
  openPicker: () => Promise<Picked>,
  messages = defaultPermissionMessages,
): Promise<Picked | undefined> {
  // The picker belongs to the system, so returning from it must not count as resuming the app.
  const setIsPickerOpen = (isPickerOpen: boolean) => {
    UserStore.setIsBackgroundForNecessaryUtils(isPickerOpen);
    UserStore.setIsLoadingBlocked(isPickerOpen);
  };
  setIsPickerOpen(true);
  try {
    return await openIfAllowed(openPicker, messages);
  } catch {
    return undefined;
  } finally {
    setIsPickerOpen(false);
  }
}
