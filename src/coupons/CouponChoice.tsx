import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import type { UserCoupon } from '../net/records/UserCoupon';
import { alert } from '../platform/dialogs';
import { ItemStore } from '../stores/ItemStore';
import { OrderStore } from '../stores/OrderStore';
import { couponOf } from '../stores/order/prices';
import { UserStore } from '../stores/UserStore';
import { BasicButton } from '../ui/BasicButton';
import { useServerTime } from '../ui/useServerTime';
import { checkCoupon, checkCouponCondition, offeredFor, takesCoupons } from './couponRules';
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
  const entry = OrderStore.currentUserOrdersList[index];
  const chosen = couponOf(entry);

  const isOver = useServerTime(
    (now) => chosen !== undefined && new Date(chosen.expiresAt).getTime() <= now,
  );
  // A coupon that takes nothing off any more would be given up for nothing.
  const lostCondition = isOver
    ? '사용 기간이 만료된 쿠폰입니다.'
    : entry && chosen && checkCoupon(entry, chosen, ItemStore.themeDealInfos).message;
  const isSpent = chosen && !UserStore.couponsInfo.some(({ _id }) => _id === chosen._id);
  useEffect(() => {
    if (!lostCondition && !isSpent) return;
    OrderStore.setSelectedCouponInfo({});
    if (lostCondition) alert('', lostCondition);
  }, [lostCondition, isSpent]);

  if (!entry || itemPrice === 0) return null;
  const offered = offeredFor(entry, couponsInfo);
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
          onPress={() => setIsOpen(true)}
          red={!chosen}
          text={chosen ? '쿠폰 수정하기' : '쿠폰 선택하기'}
        />
      )}
      <SelectCouponModal
        couponsInfo={offered}
        index={index}
        setShowModal={setIsOpen}
        showModal={isOpen}
      />
    </>
  );
});
