/*
 * Requests the seller's photo coupon and shows the outcome, either in an alert or in a modal. The
 * caller has to render the returned `modal`, because a successful `claim` only switches it on.
 */
import { useState } from 'react';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import { BackendApis } from '../../net/BackendApis';
import type { OrderItemInfo } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { ifSameSession } from '../../stores/sync/ifSameSession';
import { UserStore } from '../../stores/UserStore';
import { PhotoReviewCouponModal } from './PhotoReviewCouponModal';

/**
 * Claims the seller's coupon for a review with photos. If `claim` returns `true`, a dialog is open, and the form has to
 * stay open.
 */
export function usePhotoCoupon(orderId: string, itemInfo: OrderItemInfo, value = 0) {
  const closeScreen = useCloseScreen();
  const [isShown, setIsShown] = useState(false);
  async function claim() {
    const response = await ifSameSession(
      BackendApis.issuePhotoReviewCouponBySeller(orderId, itemInfo.sellerId ?? '', value),
    );
    // This alert closes the form only when its button is pressed, so `true` keeps the caller from
    // closing it earlier.
    if (response?.status === 2001) {
      alert('사진 후기 쿠폰', '사진 후기 쿠폰이 이미 발급되었거나 발급에 문제가 생겼습니다.', [
        { text: '확인', onPress: () => closeScreen() },
      ]);
      return true;
    }
    // A missing response ends here too, so the caller gets `false` without a dialog.
    if (response?.status !== 2000) return false;
    // The modal waits until the store has handled the new coupon; if this call rejects, the modal
    // stays hidden and `claim` rejects too.
    await UserStore.loadNewCoupon(response.data);
    setIsShown(true);
    return true;
  }
  const modal = (
    <PhotoReviewCouponModal
      couponValue={Number.parseInt(String(itemInfo.reviewEventCouponValue), 10)}
      isPhotoReviewCouponSku
      PhotoReviewCouponValue={value}
      setShowModal={setIsShown}
      showModal={isShown}
    />
  );
  return { claim, modal };
}
