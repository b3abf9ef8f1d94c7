import { UserStore } from '../../stores/UserStore';
import { calculateProductPrice } from './productPrice';

interface LoggedPrices {
  itemId: string;
  sellerId: string;
  individualPurchasePrice: number;
  teamPurchasePrice: number;
  ignoreCoupon?: boolean;
}

/** The price that the user saw on a card, for the log. */
export function impressionPrice({ ignoreCoupon = false, ...prices }: LoggedPrices) {
  const price = calculateProductPrice({
    ...prices,
    ignoreCoupon,
    userCoupons: UserStore.couponsInfo,
    userLoggedIn: !UserStore.userInfo.needsLogin,
  });
  return price.couponAppliedPrice ?? price.teamPurchasePrice;
}
