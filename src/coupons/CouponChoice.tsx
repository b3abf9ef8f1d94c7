import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import type { UserCoupon } from '../net/records/UserCoupon';
import { alert } from '../platform/dialogs';
import { OrderStore } from '../stores/OrderStore';
import { getPendingPaymentOrderIds } from '../stores/order/isCartPaid';
import { selectedCouponOf } from '../stores/order/prices';
import { readServerClock } from '../stores/serverClock';
import { BasicButton } from '../ui/BasicButton';
import { acceptsCoupons, checkCouponCondition, filterOfferedCoupons } from './couponRules';
import { couponExpiredText, getSelectedCouponInvalidReason } from './getCouponInvalidReason';
import { SelectCouponModal } from './SelectCouponModal';

interface Props {
  /** The place of the entry in the cart. */
  index: number;
  itemPrice: number;
  /** What the buyer may choose from. */
  couponsInfo: readonly UserCoupon[];
}

/** Offers the buyer's coupons for an entry of the cart. */
export const CouponChoice = observer(function CouponChoice({
  index,
  itemPrice,
  couponsInfo,
}: Props) {
  const [isOpen, setIsOpen] = useState(false);
  /** Chosen as the list opened. It leads there, since nobody would find it among hundreds. */
  const [firstCouponId, setFirstCouponId] = useState<string>();
  const cartItem = OrderStore.currentUserOrdersList[index];
  const selectedCoupon = selectedCouponOf(cartItem);

  // The bill changes before the eyes of the buyer, and not while they pay what they have read.
  const shouldCheckCoupon = useIsFocused() && !OrderStore.isBuying;
  const invalidReason = shouldCheckCoupon && cartItem && getSelectedCouponInvalidReason(cartItem);
  useEffect(() => {
    if (!invalidReason) return;
    let isCurrent = true;
    // Somebody may have moved the phone's clock. Once the server has told its own, the buyer has the coupon again.
    const clock = invalidReason === couponExpiredText && readServerClock();
    Promise.all([getPendingPaymentOrderIds(), clock]).then(([pendingOrderIds]) => {
      const currentCartItem = OrderStore.currentUserOrdersList[index];
      // It may have been spent for this very order, which nobody knows yet.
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
