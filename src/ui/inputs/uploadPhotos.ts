import { BackendApis } from '../../net/BackendApis';
import { filterReadableImages } from '../../net/formImages';
import { createPendingOperations } from '../../net/pendingOperations';
import type { PickedImage } from '../../net/records/PickedImage';
import { requestSession } from '../../net/requestSession';
import type { ServiceResponse } from '../../net/service';
import { isSuccess } from '../../net/unwrap';
import { confirm } from '../../platform/confirm';
import { alert } from '../../platform/dialogs';

const kinds = {
  question: { acceptedText: '문의는 접수되었어요.', send: 'setOrderQuestionImages' },
  return: { acceptedText: '신청은 접수되었어요.', send: 'setOrderRefundImages' },
} as const;

/** Photos that are uploaded after the backend has received the question or the return request. */
interface Upload {
  kind: keyof typeof kinds;
  orderId: string;
  photos: readonly PickedImage[];
}

const title = '사진이 빠졌을 수 있어요';

/** Tells the user that some photos couldn't be read. Android can delete picked photos at any time. */
const showLostPhotos = ({ kind }: Upload, count: number) =>
  alert(
    title,
    `${kinds[kind].acceptedText} 사진 ${count}장은 읽을 수 없어 보내지 못했어요. 내 정보 > 주문/배송의 문의하기로 다시 보내주세요.`,
  );

/**
 * Asks whether to upload the photos again, if at least one is still readable. If the user closes the app without an
 * answer, the question returns at the next start.
 */
async function offerRetry(
  upload: Upload,
  endOperation = pendingPhotoUploads.track(upload),
): Promise<boolean> {
  const { kind, orderId, photos } = upload;
  const userId = requestSession.userId();
  const hasReadablePhotos = (await filterReadableImages(photos)).length > 0;
  if (!hasReadablePhotos) showLostPhotos(upload, photos.length);
  const question = `${kinds[kind].acceptedText} 사진을 다시 보내시겠어요?`;
  const isConfirmed =
    hasReadablePhotos && (await confirm(title, question, ['닫기', '다시 보내기']));
  const isSameUser = userId === requestSession.userId();
  endOperation(isSameUser);
  return isConfirmed && isSameUser && uploadPhotos(kind, orderId, photos);
}

/** Uploads that may have been interrupted, for example when the app was closed. */
export const pendingPhotoUploads = createPendingOperations<Upload, ServiceResponse>({
  name: 'photos',
  notify: (_outcome, upload) => offerRetry(upload),
});

/** Skips photos that no longer exist on the device. Returns whether the backend has confirmed the upload. */
export async function uploadPhotos(
  kind: Upload['kind'],
  orderId: string,
  photos: readonly PickedImage[],
): Promise<boolean> {
  const upload = { kind, orderId, photos };
  const userId = requestSession.userId();
  const endOperation = pendingPhotoUploads.track(upload);
  const readablePhotos = await filterReadableImages(photos);
  const isSent =
    readablePhotos.length > 0 &&
    isSuccess(await BackendApis[kinds[kind].send](orderId, readablePhotos));
  const isSameUser = userId === requestSession.userId();
  if (!isSent && isSameUser) return offerRetry(upload, endOperation);
  // If the user has signed out and the upload failed, the app offers a retry at the next sign-in.
  endOperation(isSent);
  if (isSameUser && readablePhotos.length < photos.length)
    showLostPhotos(upload, photos.length - readablePhotos.length);
  return isSent;
}
