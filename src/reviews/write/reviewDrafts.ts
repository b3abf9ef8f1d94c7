import { mainStack } from '../../navigation/mainStack';
import type { PickedImage } from '../../net/records/PickedImage';
import { createKept } from '../../platform/createKept';
import { deviceKeys } from '../../platform/deviceKeys';
import { alert } from '../../platform/dialogs';
import { createStore, unobserved } from '../../stores/createStore';
import { UserStore } from '../../stores/UserStore';

export interface ReviewForm {
  text: string;
  ratingScore: number;
  serviceScore: number;
  isAnonymous: boolean;
  /** Chosen on the device. */
  photos: readonly PickedImage[];
}

interface Draft {
  userId: string;
  form: ReviewForm;
  /** Of an earlier review, which may be gone by now. */
  storedPhotos?: readonly string[];
  /** Its sending has begun, and no later start has told the buyer that it may not have ended. */
  isOnItsWay?: boolean;
}

/** By the id of the order. */
const held = createStore({ drafts: unobserved<Record<string, Draft>>({}) });
/** What earlier starts were sending. */
let interrupted: Draft[] = [];

const { read, write } = createKept<Record<string, Draft>>(
  deviceKeys.reviewDrafts,
  (left) => {
    interrupted = Object.values(left).filter(({ isOnItsWay }) => isOnItsWay);
    held.setDrafts({ ...left, ...held.drafts });
  },
  () => held.drafts,
);

/** Keeps what was written of an order until it is sent, whatever ends before. */
export async function keepReviewDraft(
  orderId: string,
  form: ReviewForm,
  storedPhotos?: readonly string[],
  isOnItsWay = held.drafts[orderId]?.isOnItsWay,
) {
  const draft = { userId: UserStore.userInfo._id, form, storedPhotos, isOnItsWay };
  held.setDrafts({ ...held.drafts, [orderId]: draft });
  await read();
  await write();
}

/** Another text for the order, which may be a correction on its way, stays. */
export function forgetReviewDraft(orderId: string, sent: ReviewForm) {
  const { [orderId]: draft, ...others } = held.drafts;
  if (JSON.stringify(draft?.form) !== JSON.stringify(sent)) return;
  held.setDrafts(others);
  write();
}

export function reviewDraftOf(orderId: string) {
  const draft = held.drafts[orderId];
  return draft?.userId === UserStore.userInfo._id ? draft : undefined;
}

/**
 * Tells the buyer once of a review that was on its way when the application ended. This reads the drafts as soon as the
 * shop opens, before anybody gets to a form.
 */
export const reviewDrafts = {
  async settle() {
    await read();
    const mine = interrupted.filter(({ userId }) => userId === UserStore.userInfo._id);
    if (!mine.length) return;
    interrupted = interrupted.filter((draft) => !mine.includes(draft));
    for (const draft of mine) draft.isOnItsWay = false;
    write();
    alert('쓰시던 후기를 남겨 두었어요', '글과 사진이 모두 올라갔는지 확인하고 마저 올려주세요.', [
      { text: '닫기', style: 'cancel' },
      { text: '구매후기 보기', onPress: () => mainStack.navigate('TotalItemReviewScreen') },
    ]);
  },
};
