import type { ItemCoupon } from '../../stores/item/itemState';
import { UserStore } from '../../stores/UserStore';
import { useValueWhileFocused } from '../../ui/useValueWhileFocused';
import { couponButtonState } from './couponButtonState';

/** For observers: the label follows what the user holds. */
export const useProductDetailScreenDownloadCouponButtonState = (offers: {
  enteringComponent?: string;
  hasDeal: boolean;
  itemCouponsInfo: readonly ItemCoupon[];
}) =>
  couponButtonState({
    ...offers,
    alarmingSellerIds: useValueWhileFocused(() => UserStore.userInfo.alarmingSellerIds) ?? [],
  });
