import type { ItemCoupon } from '../../stores/item/itemState';
import { UserStore } from '../../stores/UserStore';
import { useValueWhileFocused } from '../../ui/useValueWhileFocused';
import { couponButtonState } from './couponButtonState';

/** Call this in an `observer`, because the button depends on the user's notification settings. */
export const useProductDetailScreenDownloadCouponButtonState = (offers: {
  enteringComponent?: string;
  hasDeal: boolean;
  itemCouponsInfo: readonly ItemCoupon[];
}) =>
  couponButtonState({
    ...offers,
    alarmingSellerIds: useValueWhileFocused(() => UserStore.userInfo.alarmingSellerIds) ?? [],
  });
