import { useMemo } from 'react';
import { UserStore } from '../../stores/UserStore';
import { calculateProductPrice, type ProductPrice } from './productPrice';

/** Use this hook in an `observer`, because the prices change with the user's coupons and on sign-in. */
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
  // biome-ignore lint/correctness/useExhaustiveDependencies: the store replaces `couponsInfo` instead of changing it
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
