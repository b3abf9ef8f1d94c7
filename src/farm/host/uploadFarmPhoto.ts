import { uploadPhoto } from '../../net/uploadPhoto';
import { alert } from '../../platform/dialogs';
import { PermissionsUtils } from '../../platform/PermissionsUtils';
import { pickWithPermission } from '../../ui/inputs/pickWithPermission';
import type { WebPage } from '../../webview/WebPage';

interface Photo {
  type?: string;
  itemId?: string;
}

/** Lets the user upload a photo as proof for the game. */
export async function uploadFarmPhoto(page: WebPage, { type = '', itemId = '' }: Photo) {
  const image = await pickWithPermission(
    () => PermissionsUtils.selectSingleImage({ width: 300, height: 300, mediaType: 'photo' }),
    {
      limited: '주미보에 일부 사진만 권한을 허용하셨어요.\n더 많은 사진에 권한을 설정하시겠어요?',
      denied: '사진을 업로드 하시려면 앨범 권한을 허용으로 설정해 주세요.',
    },
  );
  if (!image) return;
  page.send({ type: 'imageUploadStart' });
  const fields = { type, itemId };
  const response = await uploadPhoto(
    'grovioBackendUrl',
    '/games/payback/proof-shot',
    image,
    fields,
  );
  if (response?.status !== 200)
    return alert('이미지 업로드 실패', '앱 재시작 후 다시 한번 확인해 주세요');
  page.send({ type: 'imageUploadDone', data: response.data });
  alert('이미지 업로드 성공', '이미지가 성공적으로 업로드 되었어요');
}
