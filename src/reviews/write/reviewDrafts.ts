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
  /** Picked on the device. */
  photos: readonly PickedImage[];
}

interface Draft {
  userId: string;
  form: ReviewForm;
  /** Photos of an earlier review, which may be deleted by now. */
  storedPhotos?: readonly string[];
  /**
   * `true` once sending has begun, and `false` after a later app start has told the user that it may be incomplete.
   * `undefined` if it was never sent: such a draft is deleted as soon as its form has opened.
   */
  isOnItsWay?: boolean;
}

/** Keyed by order id. */
const draftState = createStore({
  drafts: unobserved<Record<string, Draft>>({}),
  buyers: unobserved<Record<string, string>>({}),
});
/** Drafts that were being sent when the app was closed, with their order ids. */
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
 * Remembers who has opened the form for an order: if the session ends before the draft is saved, the current user is a
 * guest.
 */
export const recordDraftOwner = (orderId: string) =>
  draftState.setBuyers({ [orderId]: UserStore.userInfo._id, ...draftState.buyers });

/** Persists the draft of a review until it is sent. */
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

/**
 * Deletes the draft of an order. With `sentForm` it deletes only a draft that equals it: another one is a correction
 * that isn't sent yet.
 */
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

/** Returns whether the user has tried to send the draft of this order. */
export const hasTriedToSendReview = (orderId: string) =>
  findReviewDraft(orderId)?.isOnItsWay !== undefined;

/** Returns whether the backend has the whole review, although the response was lost. */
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
 * Tells the user once about a review that was being sent when the app was closed, and is incomplete. Reads the drafts
 * at app start, before any form can open.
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
