import { mainStack } from '../../navigation/mainStack';
import type { PickedImage } from '../../net/records/PickedImage';
import { createPersisted } from '../../platform/createPersisted';
import { deviceKeys } from '../../platform/deviceKeys';
import { alert } from '../../platform/dialogs';
import { createStore, unobserved } from '../../stores/createStore';
import { refetchUserOrdersList } from '../../stores/order/allOrders';
import { orderState } from '../../stores/order/orderState';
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
  /**
   * Its sending has begun, and no later start has told the buyer that it may not have ended. What was never sent is kept
   * for the way to the form alone.
   */
  isOnItsWay?: boolean;
}

/** By the id of the order. */
const draftState = createStore({
  drafts: unobserved<Record<string, Draft>>({}),
  buyers: unobserved<Record<string, string>>({}),
});
/** What earlier starts were sending, by the id of the order. */
let interrupted: [orderId: string, Draft][] = [];

const { read, write } = createPersisted<Record<string, Draft>>(
  deviceKeys.reviewDrafts,
  (left) => {
    interrupted = Object.entries(left).filter(([, { isOnItsWay }]) => isOnItsWay);
    draftState.setDrafts({ ...left, ...draftState.drafts });
  },
  () => draftState.drafts,
);

/**
 * Notes whose order a form is open for: the session may end before anything is kept, and a guest is there until the buyer
 * signs in again. An order has one buyer.
 */
export const recordDraftOwner = (orderId: string) =>
  draftState.setBuyers({ [orderId]: UserStore.userInfo._id, ...draftState.buyers });

/** Keeps what was written of an order until it is sent, whatever ends before. */
export async function saveReviewDraft(
  orderId: string,
  form: ReviewForm,
  storedPhotos?: readonly string[],
  isOnItsWay = draftState.drafts[orderId]?.isOnItsWay,
) {
  const userId =
    draftState.drafts[orderId]?.userId ?? draftState.buyers[orderId] ?? UserStore.userInfo._id;
  const draft = { userId, form, storedPhotos, isOnItsWay };
  draftState.setDrafts({ ...draftState.drafts, [orderId]: draft });
  await read();
  await write();
}

/** Another text for the order than the one that was sent, which may be a correction on its way, stays. */
export function deleteReviewDraft(orderId: string, sentForm?: ReviewForm) {
  const { [orderId]: draft, ...others } = draftState.drafts;
  if (!draft || (sentForm && JSON.stringify(draft.form) !== JSON.stringify(sentForm))) return;
  draftState.setDrafts(others);
  write();
}

export function findReviewDraft(orderId: string) {
  const draft = draftState.drafts[orderId];
  return draft?.userId === UserStore.userInfo._id ? draft : undefined;
}

/** The buyer has tried to send what was written of the order. */
export const hasTriedToSendReview = (orderId: string) =>
  findReviewDraft(orderId)?.isOnItsWay !== undefined;

/** All of it has arrived, though no answer has said so. */
function isPublished([orderId, { form, storedPhotos = [] }]: [string, Draft]) {
  const order = orderState.loadedUserOrdersList.find(({ _id }) => _id === orderId);
  const review = order?.itemReviewInfo;
  return (
    review?.text === form.text &&
    review.ratingScore === form.ratingScore &&
    review.serviceScore === form.serviceScore &&
    review.isAnonymous === form.isAnonymous &&
    review.reviewImageUris?.length === form.photos.length + storedPhotos.length
  );
}

/**
 * Tells the buyer once of a review that was on its way when the application ended, and isn't all there. This reads the
 * drafts as soon as the shop opens, before anybody gets to a form.
 */
export const interruptedReviewDrafts = {
  async settle() {
    await read();
    const ownDrafts = interrupted.filter(([, { userId }]) => userId === UserStore.userInfo._id);
    if (!ownDrafts.length) return;
    interrupted = interrupted.filter((each) => !ownDrafts.includes(each));
    for (const [, draft] of ownDrafts) draft.isOnItsWay = false;
    await refetchUserOrdersList();
    for (const [orderId, { form }] of ownDrafts.filter(isPublished))
      deleteReviewDraft(orderId, form);
    write();
    if (!ownDrafts.some(([orderId]) => findReviewDraft(orderId))) return;
    alert('쓰시던 후기를 남겨 두었어요', '글과 사진이 모두 올라갔는지 확인하고 마저 올려주세요.', [
      { text: '닫기', style: 'cancel' },
      {
        text: '구매후기 보기',
        onPress: () => mainStack.navigate('TotalItemReviewScreen'),
      },
    ]);
  },
};
