import type { PickedImage } from '../net/records/PickedImage';
import { alert } from '../platform/dialogs';
import { openAppSettings } from '../platform/links';
import { PermissionsUtils } from '../platform/PermissionsUtils';
import { UserStore } from '../stores/UserStore';

const title = '사진 접근 권한 설정';

const openPicker = () =>
  PermissionsUtils.selectSingleImage({
    width: 300,
    height: 300,
    cropping: true,
    cropperCircleOverlay: true,
    mediaType: 'photo',
  });

const offerMorePhotos = () =>
  new Promise<PickedImage | undefined>((done) =>
    alert(
      title,
      '주미보에 일부 사진만  권한을 허용하셨습니다. \n더 많은 사진에 권한을 설정하고 싶으신가요?',
      [
        {
          text: '더 많은 사진 설정하기',
          onPress: () => {
            openAppSettings();
            done(undefined);
          },
        },
        { text: '제한된 권한으로 계속 진행하기', onPress: () => done(openPicker()) },
      ],
    ),
  );

async function pick() {
  const { permission } = await PermissionsUtils.checkImageLibraryPermission();
  if (permission === 'granted') return openPicker();
  if (permission === 'limited') return offerMorePhotos();
  alert(title, '프로필 사진을 업로드하시려면 앨범 접근 권한을 허용으로 설정해주세요.', [
    { text: '설정하기', onPress: () => void openAppSettings() },
    { text: '다음에', style: 'cancel' },
  ]);
}

/** Lets the user choose a picture of themselves. Gives nothing when the user turns back or refuses the permission. */
export async function pickProfilePhoto(): Promise<PickedImage | undefined> {
  // The application leaves for screens of the system: coming back is no return to the foreground.
  const setIsAway = (isAway: boolean) => {
    UserStore.setIsBackgroundForNecessaryUtils(isAway);
    UserStore.setIsLoadingBlocked(isAway);
  };
  setIsAway(true);
  try {
    return await pick();
  } catch {
    return undefined;
  } finally {
    setIsAway(false);
  }
}
