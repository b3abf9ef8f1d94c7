import { compareStructural } from 'mobx';
import { useEffect, useRef, useState } from 'react';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import { BackendApis } from '../../net/BackendApis';
import { discardServerError } from '../../net/discardServerError';
import { type IdempotencyKey, sendIdempotent } from '../../net/idempotencyKeys';
import type { ItemReview } from '../../net/records/ItemReview';
import type { Order, OrderItemInfo } from '../../net/records/Order';
import { announce } from '../../platform/announce';
import { alert } from '../../platform/dialogs';
import { OrderStore } from '../../stores/OrderStore';
import { refetchOrder, updateOrderInLists } from '../../stores/order/orderUpdates';
import { UserStore } from '../../stores/UserStore';
import { withPrivacyText } from '../../text/withPrivacyText';
import { useOneAtATime } from '../../ui/hooks/useOneAtATime';
import { showOutcomeUnknown } from '../../ui/modals/showOutcomeUnknown';
import { deleteReview } from '../deleteReview';
import { claimPhotoReviewReward, isFarmQuestReview } from './claimPhotoReviewReward';
import { createLowScoreSellerMessage } from './createLowScoreSellerMessage';
import { enqueueReview, findInFlightReview } from './enqueueReview';
import {
  deleteReviewDraft,
  hasTriedToSendReview,
  type ReviewForm,
  recordDraftOwner,
  saveReviewDraft,
} from './reviewDrafts';

interface ReviewJobOptions {
  orderId: string;
  itemInfo: OrderItemInfo;
  categoryInfo?: Order['categoryInfo'];
  /** The order's earlier review. It is deleted before the new review is sent. */
  replaced?: Partial<ItemReview>;
  /** Whether the review counts for the envelope mission (용돈미션). */
  isRewarded: boolean;
  /** Where the user came from. The farming game rewards reviews that were started in the game. */
  enteringComponent?: string;
  /** Whether this is a quick rating in a dialog. The seller gets no text message about quick ratings. */
  isQuick?: boolean;
}

const showUploadFailure = (message: string, onPress?: () => void) =>
  alert('구매후기 업로드 실패', message, [{ text: '확인', onPress }]);
const alreadyDeletedStatus = 2002;
const retryLaterText = '잠시 후 다시 시도해주세요.';

async function payEnvelopeMissionPoint(orderId: string) {
  const { success } = await UserStore.updateUserEnvelopeMission(
    UserStore.unitEnvelopeMissionIncrementAmount,
    `review-item-order:${orderId}`,
  ).catch(() => ({ success: true }));
  if (!success)
    alert('용돈미션 적립 실패', '용돈미션 적립 받는데 실패했어요. 잠시 후에 다시 시도해주세요.');
}

/**
 * Deletes the earlier review, posts the new review, and uploads the photos. After a failure, the next tap continues
 * with the failed step.
 */
export function useSendReview({
  orderId,
  itemInfo,
  categoryInfo,
  replaced,
  isRewarded,
  enteringComponent,
  isQuick = false,
}: ReviewJobOptions) {
  const closeScreen = useCloseScreen();
  const [isSending, run] = useOneAtATime();
  const [isUnsent, setIsUnsent] = useState(() => hasTriedToSendReview(orderId));
  useEffect(() => recordDraftOwner(orderId), [orderId]);
  /** The order's latest review that this device has loaded or sent. */
  const currentReview = useRef(replaced);
  /** The review that this screen has posted. `undefined` before posting, `{}` if the stored content is unknown. */
  const lastPosted = useRef<{ form?: ReviewForm; storedPhotos?: readonly string[] }>(undefined);
  /** Whether the response to a sent review was lost. */
  const isOutcomeUnknown = useRef(false);
  /** A review that an earlier screen was still sending when this screen opened. */
  const earlierJob = useRef(findInFlightReview(orderId));

  const sellerPhone = useRef('');
  const { itemId, itemTitle, sellerId, characteristicItem } = itemInfo;
  useEffect(() => {
    if (!sellerId || isQuick) return;
    BackendApis.getSellerDetailedInfo(sellerId).then((response) => {
      sellerPhone.current = response?.data?.phoneNumber ?? '';
    });
  }, [sellerId, isQuick]);
  async function warnSeller({ ratingScore, text }: ReviewForm) {
    const digits = sellerPhone.current.replace(/\D/g, '');
    if (ratingScore > 2 || !digits) return;
    const response = await BackendApis.sendSms(
      digits,
      createLowScoreSellerMessage(itemTitle, ratingScore, text),
    );
    if (response?.status === 200) sellerPhone.current = '';
  }

  async function deleteCurrentReview({ _id, ratingScore }: Partial<ItemReview>) {
    const send = () => deleteReview(_id!, itemId, orderId, ratingScore!);
    const response = await send();
    // Without a response, the order's status may not tell whether the review was deleted.
    const retryResponse = response ?? (await send());
    const isDeleted =
      retryResponse?.status === 2000 ||
      (!response && retryResponse?.status === alreadyDeletedStatus);
    if (isDeleted) {
      currentReview.current = undefined;
      updateOrderInLists(orderId, { status: 'arrived', itemReviewId: undefined });
    } else if (response?.status === alreadyDeletedStatus)
      showUploadFailure('이미 삭제하신 리뷰입니다.', closeScreen);
    else showUploadFailure(retryLaterText);
    return isDeleted;
  }

  /** Stores the new review in the order lists. */
  function showReview(
    reviewId: string,
    { ratingScore, serviceScore, text, isAnonymous }: ReviewForm,
    reviewImageUris: readonly string[],
  ) {
    const { _id: userId, userName, userImageUri } = UserStore.userInfo;
    const now = new Date().toISOString();
    const itemReviewInfo = {
      _id: reviewId,
      itemId,
      userId,
      orderId,
      userName,
      userImageUri,
      ratingScore,
      serviceScore,
      text,
      reviewImageUris: [...reviewImageUris],
      isAnonymous,
      likesNumber: 0,
      createdAt: now,
      updatedAt: now,
    };
    currentReview.current = itemReviewInfo;
    updateOrderInLists(orderId, { status: 'reviewed', itemReviewId: reviewId, itemReviewInfo });
  }

  async function post(form: ReviewForm, userName: string, storedPhotos: readonly string[]) {
    const { ratingScore, serviceScore, text, isAnonymous } = form;
    const { userImageUri, bodySizeInfo } = UserStore.userInfo;
    const previousReviewId = OrderStore.loadedUserOrdersList.find(
      ({ _id }) => _id === orderId,
    )?.itemReviewId;
    // An order has only one review, so the idempotency key doesn't depend on the text.
    const response = await sendIdempotent(
      (_orderId: string, id: IdempotencyKey) =>
        BackendApis.postItemReview(
          userName,
          userImageUri,
          itemId,
          orderId,
          ratingScore,
          serviceScore,
          text,
          storedPhotos,
          [],
          isAnonymous,
          replaced ? undefined : (bodySizeInfo ?? null),
          replaced ? undefined : categoryInfo,
          characteristicItem,
          id,
        ),
      orderId,
    );
    isOutcomeUnknown.current ||= !response;
    let reviewId = response?.status === 200 ? response.data : undefined;
    const order = reviewId ? undefined : await refetchOrder(orderId);
    // Also checks the id, because `refetchOrder` ignores the status "reviewed" if the user has just deleted a review.
    const isReviewed =
      order && (order.status === 'reviewed' || order.itemReviewId !== previousReviewId);
    if (isReviewed) {
      const storedReview = order.itemReviewInfo;
      // The backend refuses a review that is already stored. If both reviews are the same, this counts as a success.
      const isSameReview = storedReview?.text === text && storedReview.ratingScore === ratingScore;
      if (isOutcomeUnknown.current || isSameReview) reviewId = order.itemReviewId;
    }
    if (!reviewId) {
      // The order already has another review, for example from another device.
      if (isReviewed)
        showUploadFailure(
          '이미 구매후기를 작성하신 주문이에요.',
          isQuick ? undefined : closeScreen,
        );
      else if (response) showUploadFailure(retryLaterText);
      else showOutcomeUnknown('구매후기가 등록되었는지');
      return false;
    }
    lastPosted.current = isOutcomeUnknown.current
      ? {}
      : { form: { ...form, photos: [] }, storedPhotos };
    showReview(reviewId, form, storedPhotos);
    if (isRewarded) payEnvelopeMissionPoint(orderId);
    if (characteristicItem?.isSampleExperienceItem && !replaced)
      await BackendApis.updateSampleReviewStatus(orderId, itemId);
    return true;
  }

  async function sendSteps(
    form: ReviewForm,
    storedPhotos: readonly string[],
    isSuperseded: () => boolean,
  ) {
    const { userName } = UserStore.userInfo;
    const shownName = form.isAnonymous ? withPrivacyText(userName) : userName;
    if (!lastPosted.current) {
      if (currentReview.current && !(await deleteCurrentReview(currentReview.current))) return;
      if (!(await post(form, shownName, storedPhotos))) return;
    }
    const reviewId = currentReview.current!._id!;
    const upload = await BackendApis.updateItemReview(
      reviewId,
      shownName,
      form.ratingScore,
      form.serviceScore,
      form.text,
      storedPhotos,
      [],
      form.isAnonymous,
      form.photos,
    );
    const isUploaded = compareStructural(lastPosted.current, { form, storedPhotos });
    if (!discardServerError(upload)) lastPosted.current = {};
    if (upload?.status !== 200 && !isUploaded) {
      // A failure doesn't matter if the user has already sent a newer version of the review.
      if (!isSuperseded())
        showUploadFailure(
          form.photos.length
            ? '사진을 올리지 못했어요. 다시 누르면 사진만 올려드려요.'
            : retryLaterText,
        );
      return;
    }
    const photos = upload?.data?.reviewImageUris ?? storedPhotos;
    showReview(reviewId, form, photos);
    warnSeller(form);
    return photos;
  }

  const send = (form: ReviewForm, storedPhotos: readonly string[], next: () => unknown) =>
    run(async () => {
      const savingDraft = saveReviewDraft(orderId, form, storedPhotos, true);
      const previousJob = findInFlightReview(orderId) ?? earlierJob.current;
      earlierJob.current = undefined;
      const getCurrentReview = () => currentReview.current;
      const photos = await enqueueReview(orderId, getCurrentReview, async (isSuperseded) => {
        // The next step may delete the order's current review, so the draft has to be saved first.
        await savingDraft;
        if (previousJob) currentReview.current = previousJob.review();
        UserStore.setReviewImageIsLoading(true);
        UserStore.setNowModifyingOrderId(orderId);
        const stored = await sendSteps(form, storedPhotos, isSuperseded);
        UserStore.setReviewImageIsLoading(false);
        UserStore.setNowModifyingOrderId('');
        return stored;
      });
      setIsUnsent(!photos);
      if (!photos) return;
      announce('구매 후기를 올렸어요.');
      deleteReviewDraft(orderId, form);
      if (isFarmQuestReview({ enteringComponent }) && photos.length)
        await claimPhotoReviewReward(orderId);
      await next();
    });
  return { isSending, isUnsent, send };
}
