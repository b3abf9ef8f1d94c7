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

/** Links can open several checkouts above each other. */
let newestCheckout: object;

/** Selects the cart's best coupon, unless the user has already selected or removed one. */
export function usePreselectedCoupon() {
  useEffect(() => {
    OrderStore.setSelectedCouponInfo({});
    let preselection = OrderStore.selectedCouponInfo;
    const checkout = {};
    newestCheckout = checkout;
    // Compares ids, because a change of the quantity replaces the object.
    const hasUserChosen = () => {
      const { _id, orderId } = OrderStore.selectedCouponInfo;
      return _id !== preselection._id || orderId !== preselection.orderId;
    };

    UserStore.loadUserCoupons();
    const displayedCoupon = findBestCartCoupon();
    const getInvalidReason = () => displayedCoupon && getCouponInvalidReason(displayedCoupon);
    const cancelWaits = [
      when(
        () =>
          canPreselect() && Boolean(hasUserChosen() || findBestCartCoupon() || getInvalidReason()),
        () => {
          const invalidReason = !hasUserChosen() && getInvalidReason();
          if (invalidReason) alert('', invalidReason);
        },
      ),
      when(needsThemes, () => void ItemStore.loadThemeDealInfos()),
      // A better coupon may follow: new members get several, and a theme's coupon applies once the themes have loaded.
      reaction(
        () => canPreselect() && findBestCartCoupon(),
        (best) => {
          // An older checkout would select the coupon that the user has just removed in the newest one.
          if (!best || hasUserChosen() || newestCheckout !== checkout) return;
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
