import { useMemo } from 'react';
import type { ItemCoupon } from '../stores/item/itemState';
import { serverNow } from '../stores/serverClock';

const isToday = ({ couponInfo: { startAt, endAt } }: ItemCoupon) =>
  (!startAt || new Date(startAt).getTime() < serverNow()) &&
  (!endAt || new Date(endAt).getTime() >= serverNow());

/** The offers that the buyer may claim. Who follows the seller sees them early and long. */
export function useProductDetailScreenCouponList({
  itemCouponsInfo,
  followingSeller,
}: {
  itemCouponsInfo: readonly ItemCoupon[];
  followingSeller: boolean;
}) {
  return useMemo(
    () => ({
      couponModalCouponList: itemCouponsInfo.filter(
        (offer) => offer.couponInfo.onGoing && (followingSeller || isToday(offer)),
      ),
    }),
    [itemCouponsInfo, followingSeller],
  );
}
