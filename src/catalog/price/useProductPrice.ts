import { useMemo } from 'react';
import { ItemStore } from '../../stores/ItemStore';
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
  // Some coupons apply only to the products of a theme.
  const { themeDealInfos } = ItemStore;
  const userLoggedIn = !UserStore.isGuest;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the stores replace these lists instead of changing them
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
      themeDealInfos,
      userLoggedIn,
      ignoreCoupon,
    ],
  );
}
