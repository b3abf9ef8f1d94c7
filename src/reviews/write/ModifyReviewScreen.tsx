/*
 * Lets the user edit an existing review, or expand a quick rating from the review modal into a
 * detailed review. The route params choose between these modes and supply the previous review,
 * which fills the form. Pressing the submit button validates the form and passes it to `send`
 * together with `finish`, which logs the event, claims a coupon if one is earned, and leaves the
 * screen. The layout receives the form state and the sending state, so it can block the button and
 * guard the way out.
 */
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import type { OrderItemInfo, SelectedOption } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { wonWithoutCommas } from '../../text/won';
import { ItemSummaryComponent } from '../../ui/ItemSummaryComponent';
import { ScreenMessage } from '../../ui/screens/ScreenMessage';
import { isFarmQuestReview } from './claimPhotoReviewReward';
import { getReviewError } from './getReviewError';
import { ReviewFormLayout } from './ReviewFormLayout';
import { usePhotoCoupon } from './usePhotoCoupon';
import { useReviewForm } from './useReviewForm';
import { useSendReview } from './useSendReview';

/**
 * Joins each option group's name with the name of the chosen option. With the names `색상` and
 * `사이즈`, the options `[빨강, 파랑]` and `[M, L]`, and `selected = { 0: 1 }`, the result is `색상 : 파랑,
 * 사이즈 : M`. An item without options gives an empty string.
 */
const optionLine = ({ optionsInfo }: OrderItemInfo, selected: SelectedOption = {}) =>
  (optionsInfo?.optionNames ?? [])
    .map((name, group) => {
      // A group without a selection counts as its first option.
      const optionIndex = selected[group as 0 | 1] ?? 0;
      return `${name} : ${optionsInfo?.totalOptions[group]?.[optionIndex]?.name ?? ''}`;
    })
    .join(', ');

/** Edits a review. The new review replaces the previous review. */
export function ModifyReviewScreen() {
  const { orderId, itemInfo } = useRouteParams('ModifyReviewScreen');
  // The key remounts the form when the order changes, so the state of one order's review can't
  // carry over to another order.
  return orderId && itemInfo ? (
    <EditReviewForm itemInfo={itemInfo} key={orderId} orderId={orderId} />
  ) : (
    <ScreenMessage
      text="내 정보 > 구매후기에서 수정할 후기를 선택해 주세요."
      title="수정할 후기를 찾지 못했어요"
    />
  );
}

/**
 * Takes the order and item as props because the parent has already checked that both exist. The
 * other params are optional and are read here.
 */
function EditReviewForm({ orderId, itemInfo }: { orderId: string; itemInfo: OrderItemInfo }) {
  const {
    itemReviewInfo = {},
    selectedOption,
    isFromReviewModal = false,
    isPhotoReviewCouponSku,
    photoReviewCouponValue,
    enteringComponent,
  } = useRouteParams('ModifyReviewScreen');
  // After a review for the farming game, the user returns to the game's list of orders.
  const isForFarmQuest = isFarmQuestReview({ enteringComponent });
  const navigation = useAppNavigation();
  const closeScreen = useCloseScreen();
  const fields = useReviewForm(orderId, itemReviewInfo);
  const { form, storedPhotos } = fields;
  // `send` stays here for the submit handler. The rest is the sending state, which is spread into
  // the layout.
  const { send, ...sending } = useSendReview({
    orderId,
    itemInfo,
    replaced: itemReviewInfo,
    enteringComponent,
    // Users who come from the review modal have only given a quick rating. Their first detailed review earns a reward.
    isRewarded: isFromReviewModal,
  });
  const coupon = usePhotoCoupon(orderId, itemInfo, photoReviewCouponValue);

  // Uses the `form` of the render in which the user pressed the button, so it counts the photos
  // that were submitted.
  const finish = async () => {
    const { isReviewEventSKU } = itemInfo;
    const hasPhotos = form.photos.length > 0;
    // For an item with a photo coupon, logs the event if the review has no new photos. For other
    // items, logs it unless the item is in a review event.
    if (isFromReviewModal && (isPhotoReviewCouponSku ? !hasPhotos : !isReviewEventSKU))
      BackendApis.recordEventLog(
        'reviewNudgeModal',
        'reviewNudgeModal_afterSubmittingReview_wroteSpecificReview',
      );
    // Only newly picked photos earn the coupon. Photos from the previous review are in
    // `storedPhotos` and don't count here.
    const earnsCoupon =
      isFromReviewModal && isPhotoReviewCouponSku && !isReviewEventSKU && hasPhotos;
    // After a successful claim the screen must stay open, because `coupon.modal` is rendered
    // inside it.
    if (earnsCoupon && (await coupon.claim())) return;
    // If the user has already left this screen, doesn't open another screen.
    const isFocused = navigation.isFocused();
    // Closing the screen can change the focus, so the focus is read before this call.
    closeScreen();
    if (isFocused && !isForFarmQuest) navigation.navigate('TotalItemReviewScreen');
  };
  const onPressSubmit = () => {
    // Counts stored and new photos together: two stored photos and one new photo give 3. A review
    // that keeps its old photos therefore needs no new ones to reach a minimum.
    const error = getReviewError({
      ...form,
      itemInfo,
      photoCount: form.photos.length + storedPhotos.length,
      isEdit: true,
      isForFarm: isForFarmQuest,
    });
    // The error is a list of arguments for `alert`. Returning here keeps an invalid review from
    // being sent.
    if (error) return alert(...error);
    send(form, storedPhotos, finish);
  };

  const submittedText = isFromReviewModal ? '구매 후기 작성완료' : '구매 후기 수정완료';
  return (
    <>
      <ReviewFormLayout
        {...fields}
        {...sending}
        orderId={orderId}
        leadsHome
        onSubmit={onPressSubmit}
        submitText={
          isPhotoReviewCouponSku && isFromReviewModal && photoReviewCouponValue
            ? `사진 후기 작성하면 ${wonWithoutCommas(photoReviewCouponValue)} 쿠폰!`
            : submittedText
        }
        summary={
          isFromReviewModal && (
            <ItemSummaryComponent
              imageUri={itemInfo.itemImageUri}
              isFrom="ModifyReviewScreen"
              itemId={itemInfo.itemId}
              itemInfo={itemInfo}
              mainText={itemInfo.itemTitle}
              text1={optionLine(itemInfo, selectedOption)}
            />
          )
        }
        title={isFromReviewModal ? '상세 후기 작성하기' : '구매 후기 수정하기'}
      />
      {coupon.modal}
    </>
  );
}
