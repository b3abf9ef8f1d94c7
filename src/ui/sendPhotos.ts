import { imagesLeft } from '../net/addImages';
import { BackendApis } from '../net/BackendApis';
import { isGiven } from '../net/given';
import { createChange, type Outcome } from '../net/lostAnswers';
import type { PickedImage } from '../net/records/PickedImage';
import { requestSession } from '../net/requestSession';
import type { Answer } from '../net/service';
import { alert } from '../platform/dialogs';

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

const areStored = (outcome: Outcome<Answer>) => outcome !== 'not done' && isGiven(outcome);

const tellMissing = ({ kind }: Upload) =>
  alert(
    '사진이 빠졌을 수 있어요',
    `${kinds[kind].taken} 접수되었어요. "내 정보" -> "내 주문 현황"의 문의하기로 사진을 다시 보내주세요.`,
  );

/** They go on at the next start, as long as they still lie on the device. */
export const photoUploads = createChange<Upload, Answer>({
  name: 'photos',
  ask: async ({ kind, orderId, photos }, id, isSentBefore) =>
    isSentBefore && (await imagesLeft(photos)).length < photos.length
      ? 'not done'
      : BackendApis[kinds[kind].send](orderId, photos, id),
  tell(outcome, upload) {
    if (!areStored(outcome)) tellMissing(upload);
  },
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
  const outcome = await photoUploads.request(upload);
  if (areStored(outcome)) return true;
  // They go on when their sender is back.
  if (userId !== requestSession.userId()) return false;
  if (outcome === 'not done') {
    tellMissing(upload);
    return false;
  }
  const triesAgain = await new Promise<boolean>((done) =>
    alert('사진 업로드 실패', `${kinds[kind].taken} 접수되었지만 사진을 올리지 못했습니다.`, [
      { text: '닫기', style: 'cancel', onPress: () => done(false) },
      { text: '다시 보내기', onPress: () => done(true) },
    ]),
  );
  if (!triesAgain) return false;
  // Meanwhile they may have gone on by themselves. Under another id they would be there twice.
  const text = JSON.stringify(upload);
  const isOpen = (await photoUploads.open()).some((each) => JSON.stringify(each) === text);
  return outcome === undefined && !isOpen ? true : sendPhotos(kind, orderId, photos);
}
