import { sendOnce } from '../net/lostAnswers';
import type { PickedImage } from '../net/records/PickedImage';
import type { Answer } from '../net/service';
import { alert } from '../platform/dialogs';

type Send = (
  orderId: string,
  photos: readonly PickedImage[],
  id?: string,
) => Promise<Answer | undefined>;

/**
 * Sends the photos of what has been taken already, as often as the buyer wants to try. Goes on while the buyer has left,
 * and answers whether the photos are there.
 */
export async function sendPhotos(
  send: Send,
  orderId: string,
  photos: readonly PickedImage[],
  taken: '문의는' | '신청은',
): Promise<boolean> {
  const answer = await sendOnce(send, orderId, photos);
  if (answer?.status === 200) return true;
  const triesAgain = await new Promise<boolean>((done) =>
    alert('사진 업로드 실패', `${taken} 접수되었지만 사진을 올리지 못했습니다.`, [
      { text: '닫기', style: 'cancel', onPress: () => done(false) },
      { text: '다시 보내기', onPress: () => done(true) },
    ]),
  );
  return triesAgain && sendPhotos(send, orderId, photos, taken);
}
