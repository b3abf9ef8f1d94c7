import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import type { UserCoupon } from '../net/records/UserCoupon';
import { alert } from '../platform/dialogs';
import { OrderStore } from '../stores/OrderStore';
import { getPendingPaymentOrderIds } from '../stores/order/isCartPaid';
import { couponOf } from '../stores/order/prices';
import { readServerClock } from '../stores/serverClock';
import { BasicButton } from '../ui/BasicButton';
import { couponExpiredText, selectedCouponInvalidReason } from './couponInvalidReason';
import { checkCouponCondition, couponsOfferedFor, takesCoupons } from './couponRules';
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
  const [leadingId, setLeadingId] = useState<string>();
  const entry = OrderStore.currentUserOrdersList[index];
  const chosen = couponOf(entry);

  // The bill changes before the eyes of the buyer, and not while they pay what they have read.
  const isRead = useIsFocused() && !OrderStore.isBuying;
  const loss = isRead && entry && selectedCouponInvalidReason(entry);
  useEffect(() => {
    if (!loss) return;
    let isCurrent = true;
    // Somebody may have moved the phone's clock. Once the server has told its own, the buyer has the coupon again.
    const clock = loss === couponExpiredText && readServerClock();
    Promise.all([getPendingPaymentOrderIds(), clock]).then(([inDoubt]) => {
      const now = OrderStore.currentUserOrdersList[index];
      // It may have been spent for this very order, which nobody knows yet.
      if (!isCurrent || !now || inDoubt.has(now._id!) || selectedCouponInvalidReason(now) !== loss)
        return;
      OrderStore.setSelectedCouponInfo({});
      alert('', loss);
    });
    return () => {
      isCurrent = false;
    };
  }, [loss, index]);

  if (!entry || itemPrice === 0) return null;
  const offered = couponsOfferedFor(entry, couponsInfo);
  const isLeading = ({ _id }: UserCoupon) => Number(_id === leadingId);
  const open = () => {
    setLeadingId(chosen?._id);
    setIsOpen(true);
  };
  const isOffered =
    chosen !== undefined ||
    (offered.length > 0 &&
      takesCoupons(entry) &&
      couponsInfo.some((coupon) => checkCouponCondition(entry, coupon)));
  return (
    <>
      {isOffered && (
        <BasicButton
          fontSize={15}
          fontWeight="bold"
          height={40}
          onPress={open}
          red={!chosen}
          text={chosen ? '쿠폰 수정하기' : '쿠폰 선택하기'}
        />
      )}
      <SelectCouponModal
        couponsInfo={[...offered].sort((one, other) => isLeading(other) - isLeading(one))}
        index={index}
        setShowModal={setIsOpen}
        showModal={isOpen}
      />
    </>
  );
});
