/*
 * Lets the user write the first review of an ordered item. The form state comes from
 * `useReviewForm`, passes through `getReviewError` on submission and goes to `send`, with `finish`
 * to claim a coupon or close the screen. Fashion items also show the user's body sizes, and
 * changing them leaves this screen, so the form is saved as a draft first. The layout shows the
 * fields and handles leaving, while this screen adds the character count and the photo warning.
 */
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import { useRouteParams } from '../../navigation/useRouteParams';
import type { OrderItemInfo } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { UserStore } from '../../stores/UserStore';
import { wonWithoutCommas } from '../../text/won';
import { BasicButton } from '../../ui/buttons/BasicButton';
import { ColorPalette } from '../../ui/ColorPalette';
import { ScreenMessage } from '../../ui/screens/ScreenMessage';
import { BlackText } from '../../ui/text/BlackText';
import { TextAtom } from '../../ui/text/TextAtom';
import { inAppReview } from '../inAppReview';
import { isFarmQuestReview } from './claimPhotoReviewReward';
import { getReviewError } from './getReviewError';
import { ReviewFormLayout } from './ReviewFormLayout';
import { saveReviewDraft } from './reviewDrafts';
import { usePhotoCoupon } from './usePhotoCoupon';
import { useReviewForm } from './useReviewForm';
import { useSendReview } from './useSendReview';

/**
 * Picking photos for this item first shows a warning about unused barcodes.
 */
const voucherItemId = '63bd201812f4e87db946052a';
const fashion = 0;

export function WriteReviewScreen() {
  const { _id, itemInfo } = useRouteParams('WriteReviewScreen');
  // The key gives each order a fresh form. Without an order or item, the user sees a message that
  // tells where to choose one.
  return _id && itemInfo ? (
    <WriteReviewForm itemInfo={itemInfo} key={_id} orderId={_id} />
  ) : (
    <ScreenMessage
      text="주문/배송에서 후기를 남길 상품을 선택해 주세요."
      title="후기를 쓸 주문을 찾지 못했어요"
    />
  );
}

function WriteReviewForm({ orderId, itemInfo }: { orderId: string; itemInfo: OrderItemInfo }) {
  const params = useRouteParams('WriteReviewScreen');
  const { categoryInfo, photoReviewData, isPhotoReviewSku, isReviewed, enteringComponent } = params;
  // The category for fashion is 0, which is falsy, so this must be an exact comparison. A missing
  // category doesn't count as fashion.
  const isFashion = categoryInfo?.largeCategoryId === fashion;
  const couponValue = photoReviewData?.couponInfo?.value ?? 0;
  const navigation = useAppNavigation();
  const closeScreen = useCloseScreen();
  // Fashion reviews start as anonymous, and the user can still untick the checkbox.
  const fields = useReviewForm(orderId, { isAnonymous: isFashion });
  const { form, storedPhotos } = fields;
  const { send, ...sending } = useSendReview({
    orderId,
    itemInfo,
    categoryInfo,
    enteringComponent,
    isRewarded: true,
  });
  const coupon = usePhotoCoupon(orderId, itemInfo, couponValue);

  // Closes the screen unless a coupon was claimed. Without new photos `claim` isn't called. With
  // photos on an eligible item, a successful claim keeps the screen open for `coupon.modal`, and a
  // failed claim closes it.
  const finish = async () => {
    if (itemInfo.characteristicItem?.isReviewExperienceItem) inAppReview(UserStore.userInfo);
    const earnsCoupon = isPhotoReviewSku && !itemInfo.isReviewEventSKU && form.photos.length > 0;
    if (!earnsCoupon || !(await coupon.claim())) closeScreen();
  };
  const onPressSubmit = () => {
    // `isReviewed` and the farming game both affect which reviews are accepted, so they are passed
    // along with the form.
    const error = getReviewError({
      ...form,
      itemInfo,
      photoCount: form.photos.length + storedPhotos.length,
      isForFarm: isFarmQuestReview(params),
      isReviewed,
    });
    if (error) return alert(...error);
    send(form, storedPhotos, finish);
  };
  // Wraps the form's own `pickPhotos`. In the layout this prop must come after `{...fields}`, or
  // the spread would put the original function back and the warning would never appear.
  const pick = () => {
    if (itemInfo.itemId === voucherItemId)
      alert(
        '아직 사용하지 않은 바코드를 도용하는 사례가 발생하고 있어요.',
        '사용 전인 바코드 캡쳐 화면을 사진 후기에 올리지 않도록 주의해주세요.',
      );
    // Returns the result of the original function, so callers can use this wrapper in the same
    // way.
    return fields.pickPhotos();
  };
  const changeSizes = () => {
    // Must run before `replace`, which unmounts the form and discards its state.
    saveReviewDraft(orderId, form, storedPhotos);
    // Passes on the params, so the size screen can lead back to this order's review.
    navigation.replace('BodySizeInputScreen', params);
  };

  // Without a height the text says that there are no sizes, even if a weight or foot size is
  // known.
  const { height, weight, footSize } = UserStore.userInfo.bodySizeInfo ?? {};
  return (
    <>
      <ReviewFormLayout
        {...fields}
        {...sending}
        orderId={orderId}
        notice={
          <TextAtom
            color={ColorPalette.gray60}
            fontSize={12}
            style={styles.count}
            text={`글자 수: ${form.text.length}자`}
          />
        }
        onSubmit={onPressSubmit}
        pickPhotos={pick}
        submitText={
          isPhotoReviewSku && !params.isReviewEventSKU
            ? `사진 후기 작성하면 ${wonWithoutCommas(couponValue)} 쿠폰!`
            : '구매 후기 작성 완료'
        }
        title="구매 후기 작성하기"
      >
        {isFashion && (
          <View style={styles.sizes}>
            <BlackText
              style={styles.size}
              text={
                height
                  ? `현재 내 사이즈 : ${height}cm / ${weight}kg / ${footSize}mm`
                  : '현재 내 사이즈 : 없음'
              }
            />
            <BasicButton onPress={changeSizes} red small text="수정" />
          </View>
        )}
      </ReviewFormLayout>
      {coupon.modal}
    </>
  );
}

/**
 * `flexShrink` lets a long size text wrap instead of pushing the button out of the row.
 */
const styles = StyleSheet.create({
  count: { paddingHorizontal: 16, textAlign: 'right' },
  sizes: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  size: { flexShrink: 1 },
});
