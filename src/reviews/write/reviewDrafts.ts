import { mainStack } from '../../navigation/mainStack';
import type { PickedImage } from '../../net/records/PickedImage';
import { createPersisted } from '../../platform/createPersisted';
import { deviceKeys } from '../../platform/deviceKeys';
import { alert } from '../../platform/dialogs';
import { AutoPopupStore } from '../../stores/AutoPopupStore';
import { createStore, unobserved } from '../../stores/createStore';
import { refetchUserOrdersList } from '../../stores/order/allOrders';
import { orderState } from '../../stores/order/orderState';
import { UserStore } from '../../stores/UserStore';

export interface ReviewForm {
  text: string;
  ratingScore: number;
  serviceScore: number;
  isAnonymous: boolean;
  /** Photos that the user has added from this phone. */
  photos: readonly PickedImage[];
}

interface Draft {
  userId: string;
  form: ReviewForm;
  /** Photos that the backend has already stored for this review. */
  storedPhotos?: readonly string[];
  /**
   * `undefined`: the user hasn't sent the review yet. `true`: sent, but not confirmed. `false`: still not confirmed
   * when the app restarted.
   */
  isOnItsWay?: boolean;
}

/** Keyed by order id. */
const draftState = createStore({
  drafts: unobserved<Record<string, Draft>>({}),
  owners: unobserved<Record<string, string>>({}),
});
/** Drafts whose sending had started, but not succeeded, when the app closed. It isn't known whether they arrived. */
let interrupted: [orderId: string, Draft][] = [];

const { read, write } = createPersisted<Record<string, Draft>>(
  deviceKeys.reviewDrafts,
  (left) => {
    interrupted = Object.entries(left).filter(([, { isOnItsWay }]) => isOnItsWay);
    draftState.setDrafts({ ...left, ...draftState.drafts });
  },
  () => draftState.drafts,
);

/** Records which user opens the form, because the session may end before the draft is saved. */
export const recordDraftOwner = (orderId: string) =>
  draftState.setOwners({ [orderId]: UserStore.userInfo._id, ...draftState.owners });

export async function saveReviewDraft(
  orderId: string,
  form: ReviewForm,
  storedPhotos?: readonly string[],
  isOnItsWay = draftState.drafts[orderId]?.isOnItsWay,
) {
  const userId =
    draftState.drafts[orderId]?.userId ?? draftState.owners[orderId] ?? UserStore.userInfo._id;
  const draft = { userId, form, storedPhotos, isOnItsWay };
  draftState.setDrafts({ ...draftState.drafts, [orderId]: draft });
  await read();
  await write();
}

/** Deletes the draft, unless the user has changed the form since `sentForm`. */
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

export const hasTriedToSendReview = (orderId: string) =>
  findReviewDraft(orderId)?.isOnItsWay !== undefined;

/** Returns whether the backend has already stored the draft's review. */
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
 * Call `settle` at app start to load the drafts. `settle` also informs the user about reviews that the app couldn't
 * finish sending.
 */
export const reviewDraftRestorer = {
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
    AutoPopupStore.openInTurn('reviewDraft', () => {
      // Another user may have signed in while the dialog waited.
      if (ownDrafts.every(([, { userId }]) => userId !== UserStore.userInfo._id)) return;
      alert(
        '쓰시던 후기를 남겨 두었어요',
        '글과 사진이 모두 올라갔는지 확인하고 마저 올려주세요.',
        [
          { text: '닫기', style: 'cancel' },
          {
            text: '구매후기 보기',
            onPress: () => mainStack.navigate('TotalItemReviewScreen'),
          },
        ],
      );
    });
  },
};
