import { useMemo } from 'react';
import type { ItemCoupon } from '../stores/item/itemState';

const isToday = ({ couponInfo: { startAt, endAt } }: ItemCoupon) =>
  (!startAt || new Date(startAt).getTime() < Date.now()) &&
  (!endAt || new Date(endAt).getTime() >= Date.now());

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
