import { useMemo } from 'react';
import { UserStore } from '../../stores/UserStore';
import { calculateProductPrice, type ProductPrice } from './productPrice';

/** The price as this user sees it. For observers: another coupon list or a sign-in draws them again. */
export function useProductPrice({
  teamPurchasePrice,
  individualPurchasePrice,
  itemId,
  sellerId,
  ignoreCoupon = false,
}: {
  teamPurchasePrice: number;
  individualPurchasePrice: number;
  itemId: string;
  sellerId: string;
  ignoreCoupon?: boolean;
}): ProductPrice {
  const userCoupons = UserStore.couponsInfo;
  const userLoggedIn = !UserStore.isGuest;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the store's list is not constant, it is replaced by another
  return useMemo(
    () =>
      calculateProductPrice({
        teamPurchasePrice,
        individualPurchasePrice,
        itemId,
        sellerId,
        userCoupons,
        userLoggedIn,
        ignoreCoupon,
      }),
    [
      teamPurchasePrice,
      individualPurchasePrice,
      itemId,
      sellerId,
      userCoupons,
      userLoggedIn,
      ignoreCoupon,
    ],
  );
}
