import { action, computed } from 'mobx';
import type { Order, SelectedCouponInfo } from '../../net/records/Order';
import type { UserCoupon } from '../../net/records/UserCoupon';
import { UserStore } from '../UserStore';
import {
  calculateCartItemPrice,
  calculateInviteDiscount,
  pointsForDiscount,
} from './calculateCartItemPrice';
import { updateUserOrderByIndex } from './cart';
import { getUserRemoteAreaFee } from './getUserRemoteAreaFee';
import { orderState } from './orderState';

const cartItemAt = (index: number): Order | undefined => orderState.currentUserOrdersList[index];

const hasTeamPrice = (cartItem?: Order) =>
  Boolean(cartItem?.isTeamDeal || UserStore.userInfo.meetUpInfo?.meetUpCompleted);

function unitPriceOf(cartItem?: Order) {
  const option = cartItem?.selectedOption;
  return (
    (hasTeamPrice(cartItem) ? option?.teamPurchasePrice : option?.individualPurchasePrice) ?? 0
  );
}

/** Returns the discount in won that the user gets for check-in points. Only the team price has this discount. */
export const checkInDiscountOf = (cartItem: Order) =>
  cartItem.itemInfo.isCheckInDealItem && hasTeamPrice(cartItem)
    ? (cartItem.selectedOption?.priceDifference ?? 0) * (cartItem.quantity ?? 0)
    : 0;

export const checkInPointCostOf = (cartItem: Order) =>
  pointsForDiscount(checkInDiscountOf(cartItem));

export function selectedCouponOf(cartItem?: Order): SelectedCouponInfo | undefined {
  const coupon = orderState.selectedCouponInfo;
  return 'orderId' in coupon && coupon.orderId && coupon.orderId === cartItem?._id
    ? (coupon as SelectedCouponInfo)
    : undefined;
}

export const priceBeforeCouponOf = (cartItem?: Order) =>
  (cartItem?.quantity ?? 0) * Math.max(unitPriceOf(cartItem), 0);

/** Price of the cart item at `currentItemIndex`, in won and without a coupon. */
export const currentItemTotalPrice = computed(() =>
  priceBeforeCouponOf(cartItemAt(orderState.currentItemIndex)),
);

/** Cash back for the cart item at `currentItemIndex`, in points. */
export const currentItemPlatformSupportPrice = computed(() => {
  const cartItem = cartItemAt(orderState.currentItemIndex);
  return (cartItem?.quantity ?? 0) * -(cartItem?.selectedOption?.platformSupportPrice ?? 0);
});

const shippingFeeOf = (cartItem?: Order) =>
  getUserRemoteAreaFee(cartItem?.itemInfo.shippingInfo?.ruralAreaShippingFeeInfo);
export const itemShippingFeeByIndex = (index: number) => shippingFeeOf(cartItemAt(index));

const calculatePrice = (cartItem?: Order, coupon?: UserCoupon) =>
  calculateCartItemPrice({
    unitPrice: unitPriceOf(cartItem),
    quantity: cartItem?.quantity ?? 0,
    shippingFee: shippingFeeOf(cartItem),
    coupon: coupon?.couponInfo,
  });

/** Returns the price after the coupon. */
export function itemTotalPriceByIndex(index: number): number {
  const cartItem = cartItemAt(index);
  return calculatePrice(cartItem, selectedCouponOf(cartItem)).totalPrice;
}

/** Returns how many won less the cart item would cost with this coupon. */
export const couponDiscountOf = (cartItem: Order, coupon: UserCoupon): number =>
  calculatePrice(cartItem, coupon).finalDiscountAmount;

/** Saves the price after the coupon, and updates the discounts that depend on this price. */
export const setItemTotalPriceByIndex = action((totalPrice: number, index: number) => {
  const cartItem = cartItemAt(index);
  if (!cartItem) return;
  const { itemInfo, isInitialTeamDealLinkInvited } = cartItem;
  const { invitorId, invitedOrderId } = itemInfo;
  const isInvited = isInitialTeamDealLinkInvited && invitorId && invitedOrderId;
  const coupon = selectedCouponOf(cartItem);
  const finalDiscountAmount = coupon ? Math.max(priceBeforeCouponOf(cartItem) - totalPrice, 0) : 0;
  const discountAmount = isInvited
    ? calculateInviteDiscount(
        totalPrice + finalDiscountAmount,
        totalPrice,
        itemShippingFeeByIndex(index),
      )
    : 0;
  // Changes the record in place, because a new record would count as the user's choice.
  if (coupon) coupon.finalDiscountAmount = finalDiscountAmount;
  updateUserOrderByIndex(index, {
    totalPrice,
    taxFreeAmount: itemInfo.isTaxFree ? totalPrice : 0,
    initialLinkShareDiscountAmount: discountAmount,
    linkShareDiscountLogs: isInvited
      ? [
          {
            position: 'invitee',
            invitorId,
            orderId: invitedOrderId,
            createdAt: new Date(),
            discountAmount,
          },
        ]
      : [],
  });
});
