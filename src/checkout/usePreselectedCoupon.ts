import { reaction, when } from 'mobx';
import { useEffect } from 'react';
import { findBestCartCoupon } from '../coupons/findBestCartCoupon';
import { getCouponInvalidReason } from '../coupons/getCouponInvalidReason';
import { alert } from '../platform/dialogs';
import { ItemStore } from '../stores/ItemStore';
import { OrderStore } from '../stores/OrderStore';
import { couponDiscountOf } from '../stores/order/prices';
import { UserStore } from '../stores/UserStore';

/** A selected coupon refers to the id of its order. During a payment, the price must not change. */
const canPreselect = () =>
  !OrderStore.isPaymentInProgress && OrderStore.currentUserOrdersList.every(({ _id }) => _id);

const needsThemes = () =>
  !ItemStore.themeDealInfos.length &&
  UserStore.couponsInfo.some(({ condition }) => condition?.type === 'ThemeDeal');

/** Selects the cart's best coupon, until the user chooses a coupon or none. */
export function usePreselectedCoupon() {
  useEffect(() => {
    OrderStore.setSelectedCouponInfo({});
    let preselection = OrderStore.selectedCouponInfo;
    // Each choice sets a new record, even the same coupon or none. A newer checkout above this one does so, too.
    const hasUserChosen = () => OrderStore.selectedCouponInfo !== preselection;

    UserStore.loadUserCoupons();
    const displayedCoupon = findBestCartCoupon();
    const cancelWaits = [
      when(canPreselect, () => {
        const invalidReason =
          !hasUserChosen() && displayedCoupon && getCouponInvalidReason(displayedCoupon);
        if (invalidReason) alert('', invalidReason);
      }),
      when(needsThemes, () => void ItemStore.loadThemeDealInfos()),
      // A better coupon may follow: new members get several, and a theme's coupon applies once the themes have loaded.
      reaction(
        () => canPreselect() && findBestCartCoupon(),
        (best) => {
          if (!best || hasUserChosen()) return;
          // For all pieces, the selected coupon may save more than the one that is best for a single piece.
          const { finalDiscountAmount = 0 } = OrderStore.selectedCouponInfo;
          const cartItem = OrderStore.currentUserOrdersList[best.orderIndex]!;
          if (couponDiscountOf(cartItem, best) <= finalDiscountAmount) return;
          OrderStore.setSelectedCouponInfo(best);
          preselection = OrderStore.selectedCouponInfo;
        },
        { fireImmediately: true },
      ),
    ];
    return () => {
      for (const cancel of cancelWaits) cancel();
    };
  }, []);
}
