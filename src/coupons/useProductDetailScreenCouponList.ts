import { useMemo } from 'react';
import type { ItemCoupon } from '../stores/item/itemState';
import { serverNow } from '../stores/serverClock';
import { toEpochMs } from '../text/toKoreanTime';

const isToday = ({ couponInfo: { startAt, endAt } }: ItemCoupon) =>
  (!startAt || toEpochMs(startAt) < serverNow()) && (!endAt || toEpochMs(endAt) >= serverNow());

/** Returns the seller's current offers. Users who follow the seller also get past and future offers. */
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
