import { action, computed } from 'mobx';
import type { Order, SelectedCouponInfo } from '../../net/records/Order';
import { UserStore } from '../UserStore';
import { updateUserOrderByIndex } from './cart';
import { entryPrice, firstPurchaseDiscount, pointsForDiscount } from './entryPrice';
import { getUserShippingFee } from './getUserShippingFee';
import { orderState } from './orderState';

const entryAt = (index: number): Order | undefined => orderState.currentUserOrdersList[index];

const hasTeamPrice = (entry?: Order) =>
  Boolean(entry?.isTeamDeal || UserStore.userInfo.meetUpInfo?.meetUpCompleted);

function unitPriceOf(entry?: Order) {
  const option = entry?.selectedOption;
  return (hasTeamPrice(entry) ? option?.teamPurchasePrice : option?.individualPurchasePrice) ?? 0;
}

/** What a check-in deal takes off the team price of all pieces. Who buys alone pays the full price. */
export const pointDiscountOf = (entry: Order) =>
  entry.itemInfo.isCheckInDealItem && hasTeamPrice(entry)
    ? (entry.selectedOption?.priceDifference ?? 0) * (entry.quantity ?? 0)
    : 0;

/** That costs points as well. */
export const pointCostOf = (entry: Order) => pointsForDiscount(pointDiscountOf(entry));

/** The chosen coupon, if it was chosen for this entry. */
export function couponOf(entry?: Order): SelectedCouponInfo | undefined {
  const coupon = orderState.selectedCouponInfo;
  return 'orderId' in coupon && coupon.orderId && coupon.orderId === entry?._id
    ? (coupon as SelectedCouponInfo)
    : undefined;
}

export const priceWithoutCoupon = (entry?: Order) =>
  (entry?.quantity ?? 0) * Math.max(unitPriceOf(entry), 0);

/** What the entry of the product page costs, in won and without a coupon. */
export const currentItemTotalPrice = computed(() =>
  priceWithoutCoupon(entryAt(orderState.currentItemIndex)),
);

/** The points that the purchase pays back: options carry them as negative amounts. */
export const currentItemPlatformSupportPrice = computed(() => {
  const entry = entryAt(orderState.currentItemIndex);
  return (entry?.quantity ?? 0) * -(entry?.selectedOption?.platformSupportPrice ?? 0);
});

export const itemShippingFeeByIndex = (index: number) =>
  getUserShippingFee(entryAt(index)?.itemInfo.shippingInfo?.ruralAreaShippingFeeInfo);

/** The price of an entry after the coupon. */
export function itemTotalPriceByIndex(index: number): number {
  const entry = entryAt(index);
  return entryPrice({
    unitPrice: unitPriceOf(entry),
    quantity: entry?.quantity ?? 0,
    shippingFee: itemShippingFeeByIndex(index),
    coupon: couponOf(entry)?.couponInfo,
  }).totalPrice;
}

/** Writes the price after the coupon into an entry, with all that follows from it. The coupon learns what it took off. */
export const setItemTotalPriceByIndex = action((totalPrice: number, index: number) => {
  const entry = entryAt(index);
  if (!entry) return;
  const { itemInfo, isInitialTeamDealLinkInvited } = entry;
  const { invitorId, invitedOrderId } = itemInfo;
  const isInvited = isInitialTeamDealLinkInvited && invitorId && invitedOrderId;
  const coupon = couponOf(entry);
  const finalDiscountAmount = coupon ? Math.max(priceWithoutCoupon(entry) - totalPrice, 0) : 0;
  const discountAmount = isInvited
    ? firstPurchaseDiscount(
        totalPrice + finalDiscountAmount,
        totalPrice,
        itemShippingFeeByIndex(index),
      )
    : 0;
  if (coupon && coupon.finalDiscountAmount !== finalDiscountAmount)
    orderState.setSelectedCouponInfo({ ...coupon, finalDiscountAmount });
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
