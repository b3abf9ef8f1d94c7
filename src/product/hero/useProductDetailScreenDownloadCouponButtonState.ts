import type { ItemCoupon } from '../../stores/item/itemState';
import { UserStore } from '../../stores/UserStore';
import { useValueWhileFocused } from '../../ui/visibility/useValueWhileFocused';
import { couponButtonState } from './couponButtonState';

/** Returns the text and the visibility of the coupon button. Use this hook in an `observer`. */
export const useProductDetailScreenDownloadCouponButtonState = (offers: {
  enteringComponent?: string;
  hasDeal: boolean;
  itemCouponsInfo: readonly ItemCoupon[];
}) =>
  couponButtonState({
    ...offers,
    alarmingSellerIds: useValueWhileFocused(() => UserStore.userInfo.alarmingSellerIds) ?? [],
  });
