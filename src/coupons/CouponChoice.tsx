import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import type { UserCoupon } from '../net/records/UserCoupon';
import { alert } from '../platform/dialogs';
import { OrderStore } from '../stores/OrderStore';
import { getPendingPaymentOrderIds } from '../stores/order/checkCartPayment';
import { selectedCouponOf } from '../stores/order/prices';
import { readServerClock } from '../stores/serverClock';
import { BasicButton } from '../ui/buttons/BasicButton';
import { acceptsCoupons, checkCouponCondition, filterOfferedCoupons } from './couponRules';
import { couponExpiredText, getSelectedCouponInvalidReason } from './getCouponInvalidReason';
import { SelectCouponModal } from './SelectCouponModal';

interface Props {
  /** Index in `currentUserOrdersList`. */
  index: number;
  itemPrice: number;
  couponsInfo: readonly UserCoupon[];
}

/** A button that opens the coupons for a cart item. */
export const CouponChoice = observer(function CouponChoice({
  index,
  itemPrice,
  couponsInfo,
}: Props) {
  const [isOpen, setIsOpen] = useState(false);
  /** The coupon selected when the list opened. Listed first, because some users have hundreds of coupons. */
  const [firstCouponId, setFirstCouponId] = useState<string>();
  const cartItem = OrderStore.currentUserOrdersList[index];
  const selectedCoupon = selectedCouponOf(cartItem);

  // Keeps an invalid coupon while the screen is covered or a payment runs, because removing the coupon changes the
  // price.
  const shouldCheckCoupon = useIsFocused() && !OrderStore.isPaymentInProgress;
  const invalidReason = shouldCheckCoupon && cartItem && getSelectedCouponInvalidReason(cartItem);
  useEffect(() => {
    if (!invalidReason) return;
    let isCurrent = true;
    // Reads the server's time first, because the phone's clock may be wrong.
    const clock = invalidReason === couponExpiredText && readServerClock();
    Promise.all([getPendingPaymentOrderIds(), clock]).then(([pendingOrderIds]) => {
      const currentCartItem = OrderStore.currentUserOrdersList[index];
      // The coupon stays selected during a pending payment, because the payment may have used it.
      if (
        !isCurrent ||
        !currentCartItem ||
        pendingOrderIds.has(currentCartItem._id!) ||
        getSelectedCouponInvalidReason(currentCartItem) !== invalidReason
      )
        return;
      OrderStore.setSelectedCouponInfo({});
      alert('', invalidReason);
    });
    return () => {
      isCurrent = false;
    };
  }, [invalidReason, index]);

  if (!cartItem || itemPrice === 0) return null;
  const offeredCoupons = filterOfferedCoupons(cartItem, couponsInfo);
  const getRank = ({ _id }: UserCoupon) => Number(_id === firstCouponId);
  const open = () => {
    setFirstCouponId(selectedCoupon?._id);
    setIsOpen(true);
  };
  const isOffered =
    selectedCoupon !== undefined ||
    (offeredCoupons.length > 0 &&
      acceptsCoupons(cartItem) &&
      couponsInfo.some((coupon) => checkCouponCondition(cartItem, coupon)));
  return (
    <>
      {isOffered && (
        <BasicButton
          fontSize={15}
          fontWeight="bold"
          height={40}
          onPress={open}
          red={!selectedCoupon}
          text={selectedCoupon ? '쿠폰 수정하기' : '쿠폰 선택하기'}
        />
      )}
      <SelectCouponModal
        couponsInfo={[...offeredCoupons].sort((a, b) => getRank(b) - getRank(a))}
        index={index}
        setShowModal={setIsOpen}
        showModal={isOpen}
      />
    </>
  );
});
