/*
 * Lets the user pick a cropped photo, uploads it and keeps the page informed. After
 * `imageUploadStart`, the page gets either `imageUploadDone` with the response's data or
 * `imageUploadFailed`.
 */
import { uploadTreasureHuntProof } from '../net/miniServiceBackends';
import { alert } from '../platform/dialogs';
import { PermissionsUtils } from '../platform/PermissionsUtils';
import { pickWithPermission } from '../ui/inputs/pickWithPermission';
import type { WebPage } from '../webview/WebPage';

const openPicker = () =>
  PermissionsUtils.selectSingleImage({
    width: 300,
    height: 300,
    cropping: true,
    mediaType: 'photo',
  });

/**
 * Only 200 counts as success, so 201 and 202 are rejections here. A missing response is looked up
 * as 0, which has no entry and gets the general text.
 */
const errorMessages: Record<number, string> = {
  201: '날짜가 확인이 안되는 사진이에요! 다시 한번 확인해주세요',
  202: '링크가 확인이 안되는 사진이에요! 다시 한번 확인해주세요',
};

/** Lets the user upload a photo as proof of a completed challenge. */
export async function uploadProof(page: WebPage): Promise<void> {
  const image = await pickWithPermission(openPicker);
  // Without a photo, the page hears nothing, not even a start.
  if (!image) return;
  page.send({ type: 'imageUploadStart' });
  const response = await uploadTreasureHuntProof(image);
  if (response?.status === 200) return page.send({ type: 'imageUploadDone', data: response.data });
  const reason = errorMessages[response?.status ?? 0] ?? '앱 재시작 후 다시 한번 확인해주세요';
  // The page learns of the failure when the user confirms the alert, not before.
  alert('인증샷 사진 업로드 실패', reason, [
    { text: '확인', onPress: () => page.send({ type: 'imageUploadFailed' }) },
  ]);
}
