import { computed } from 'mobx';
import type { Order, SelectedCouponInfo } from '../../net/records/Order';
import { userState } from '../user/userState';
import { updateUserOrderByIndex } from './cart';
import { couponDiscount, lowestCharge } from './couponDiscount';
import { orderState } from './orderState';
import { ruralShippingFee } from './ruralShippingFee';

const entryAt = (index: number): Order | undefined => orderState.currentUserOrdersList[index];

function unitPriceOf(entry?: Order) {
  const isTeamPrice = entry?.isTeamDeal || userState.userInfo.meetUpInfo?.meetUpCompleted;
  const option = entry?.selectedOption;
  return (isTeamPrice ? option?.teamPurchasePrice : option?.individualPurchasePrice) ?? 0;
}

/** The chosen coupon, if it was chosen for this entry. */
function couponOf(entry?: Order): SelectedCouponInfo | undefined {
  const coupon = orderState.selectedCouponInfo;
  return 'orderId' in coupon && coupon.orderId && coupon.orderId === entry?._id
    ? (coupon as SelectedCouponInfo)
    : undefined;
}

const priceWithoutCoupon = (entry?: Order) =>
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
  ruralShippingFee(
    entryAt(index)?.itemInfo.shippingInfo,
    userState.userInfo.defaultAddressInfo?.postcode,
  );

/** The price of an entry after the coupon. The coupon remembers what it took off. */
export function itemTotalPriceByIndex(index: number): number {
  const entry = entryAt(index);
  const coupon = couponOf(entry);
  if (!coupon) return priceWithoutCoupon(entry);
  const finalDiscountAmount = couponDiscount(
    coupon.couponInfo,
    unitPriceOf(entry),
    entry?.quantity ?? 0,
    itemShippingFeeByIndex(index),
  );
  orderState.setSelectedCouponInfo({ ...coupon, finalDiscountAmount });
  return priceWithoutCoupon(entry) - finalDiscountAmount;
}

/** Who buys first through a friend's link gets 5 % of the price before the coupon. */
function firstPurchaseDiscount(totalPrice: number, index: number) {
  const coupon = couponOf(entryAt(index));
  const discount = Math.ceil((totalPrice + (coupon?.finalDiscountAmount ?? 0)) / 20);
  const most = totalPrice + itemShippingFeeByIndex(index) - lowestCharge;
  return Math.max(Math.min(discount, most), 0);
}

/** Writes the price after the coupon into an entry, with all that follows from it. */
export function setItemTotalPriceByIndex(totalPrice: number, index: number) {
  const { itemInfo, isInitialTeamDealLinkInvited } = entryAt(index) ?? {};
  const { invitorId, invitedOrderId } = itemInfo ?? {};
  const isInvited = isInitialTeamDealLinkInvited && invitorId && invitedOrderId;
  const discountAmount = isInvited ? firstPurchaseDiscount(totalPrice, index) : 0;
  updateUserOrderByIndex(index, {
    totalPrice,
    taxFreeAmount: itemInfo?.isTaxFree ? totalPrice : 0,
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
}
