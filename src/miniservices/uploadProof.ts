import { uploadTreasureHuntProof } from '../net/serviceBackends';
import { alert } from '../platform/dialogs';
import { openAppSettings } from '../platform/links';
import { PermissionsUtils } from '../platform/PermissionsUtils';
import { UserStore } from '../stores/UserStore';
import type { Page } from '../webview/Page';

const title = '사진 접근 권한 설정';
const openSettings = () => void openAppSettings();

/** Answers whether the user may choose from at least some pictures, and wants to. */
async function mayChoose(): Promise<boolean> {
  const { permission } = await PermissionsUtils.checkImageLibraryPermission();
  if (permission === 'granted') return true;
  if (permission === 'denied') {
    alert(title, '프로필 사진을 업로드하시려면 앨범 권한을 허용으로 설정해주세요.', [
      { text: '설정하기', onPress: openSettings },
      { text: '다음에' },
    ]);
    return false;
  }
  return new Promise((done) => {
    const text =
      '주미보에 일부 사진만 권한을 허용하셨습니다.\n더 많은 사진에 권한을 설정하고 싶나요?';
    alert(title, text, [
      {
        text: '더 많은 사진 설정하기',
        onPress() {
          openSettings();
          done(false);
        },
      },
      { text: '제한된 권한으로 계속 진행하기', onPress: () => done(true) },
    ]);
  });
}

/** Why the backend did not take a picture, by the status of its answer. */
const refusals: Record<number, string> = {
  201: '날짜가 확인이 안되는 사진이에요! 다시 한번 확인해주세요',
  202: '링크가 확인이 안되는 사진이에요! 다시 한번 확인해주세요',
};

/** Lets the user prove with a picture that a challenge is met. The page hears of the end in any case. */
export async function uploadProof(page: Page): Promise<void> {
  if (!(await mayChoose())) return;
  const image = await PermissionsUtils.selectSingleImage({
    width: 300,
    height: 300,
    cropping: true,
    mediaType: 'photo',
  });
  if (!image) return;
  UserStore.setIsBackgroundForNecessaryUtils(false);
  page.tell({ type: 'imageUploadStart' });
  const answer = await uploadTreasureHuntProof(image);
  if (answer?.status === 200) return page.tell({ type: 'imageUploadDone', data: answer.data });
  const reason = refusals[answer?.status ?? 0] ?? '앱 재시작 후 다시 한번 확인해주세요';
  alert('인증샷 사진 업로드 실패', reason, [
    { text: '확인', onPress: () => page.tell({ type: 'imageUploadFailed' }) },
  ]);
}
