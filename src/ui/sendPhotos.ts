import { imagesLeft } from '../net/addImages';
import { BackendApis } from '../net/BackendApis';
import { isGiven } from '../net/given';
import { createChange } from '../net/lostAnswers';
import type { PickedImage } from '../net/records/PickedImage';
import { requestSession } from '../net/requestSession';
import type { Answer } from '../net/service';
import { alert, type DialogButton } from '../platform/dialogs';

const kinds = {
  question: { taken: '문의는', send: 'setOrderQuestionImages' },
  return: { taken: '신청은', send: 'setOrderRefundImages' },
} as const;

/** The photos of what has been taken already. */
interface Upload {
  kind: keyof typeof kinds;
  orderId: string;
  photos: readonly PickedImage[];
}

/** Sends them again if the buyer wants that, as long as they still lie on the device. Answers whether they are there. */
async function offerAgain({ kind, orderId, photos }: Upload): Promise<boolean> {
  const tell = (text: string, buttons?: DialogButton[]) =>
    alert('사진이 빠졌을 수 있어요', `${kinds[kind].taken} 접수되었어요. ${text}`, buttons);
  if ((await imagesLeft(photos)).length < photos.length) {
    tell('"내 정보" -> "내 주문 현황"의 문의하기로 사진을 다시 보내주세요.');
    return false;
  }
  const triesAgain = await new Promise<boolean>((done) =>
    tell('사진을 다시 보내시겠어요?', [
      { text: '닫기', style: 'cancel', onPress: () => done(false) },
      { text: '다시 보내기', onPress: () => done(true) },
    ]),
  );
  return triesAgain && sendPhotos(kind, orderId, photos);
}

/** Nobody can tell whether photos have arrived that were on their way when the application ended. */
export const photoUploads = createChange<Upload, Answer>({
  name: 'photos',
  tell: (_outcome, upload) => offerAgain(upload),
});

/**
 * Sends photos as often as the buyer wants to try. Goes on while the buyer has left, and answers whether the photos are
 * there.
 */
export async function sendPhotos(
  kind: Upload['kind'],
  orderId: string,
  photos: readonly PickedImage[],
): Promise<boolean> {
  const upload = { kind, orderId, photos };
  const userId = requestSession.userId();
  const answer = await photoUploads.request(upload, () =>
    BackendApis[kinds[kind].send](orderId, photos),
  );
  if (answer !== 'not done' && isGiven(answer)) return true;
  // Their sender is asked when back.
  return userId === requestSession.userId() && offerAgain(upload);
}
