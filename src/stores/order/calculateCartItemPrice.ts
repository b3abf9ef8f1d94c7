import type { CouponInfo } from '../../net/records/UserCoupon';
import { applyRate } from '../../text/applyRate';

/** What has to be left of an item and its shipping when all discounts are taken off, in won. */
const minCharge = 100;
/** Of the price before the coupon. */
const firstPurchaseDiscountRate = 0.05;

/** What a point of the daily check-in takes off the price of a check-in deal, in won. */
export const wonPerPoint = 10;
/** What is left over costs nothing. */
export const pointsForDiscount = (discount: number) => Math.floor(discount / wonPerPoint);

interface PricedCartItem {
  unitPrice: number;
  quantity: number;
  /** What the parcel to a remote area costs more. */
  shippingFee: number;
  /** The coupon that was chosen for this entry. */
  coupon?: CouponInfo;
  /** It is the buyer's first purchase, and a friend's link led to it. */
  isInvited?: boolean;
}

function couponDiscount(
  { discountType, value, minOrderPrice, maxDiscountAmount }: CouponInfo,
  { unitPrice, quantity, shippingFee }: PricedCartItem,
): number {
  const price = unitPrice * quantity;
  const maxDiscount = Math.max(price - Math.max(minCharge - shippingFee, 0), 0);
  if (discountType === 'amount')
    return minOrderPrice && price < minOrderPrice ? 0 : Math.min(value, maxDiscount);
  // A kind of coupon that is newer than this application takes nothing off.
  if (discountType !== 'percentage') return 0;
  // Checkout has tested the least order price when the coupon was chosen.
  const discount = Math.min(applyRate(unitPrice, value) * quantity, maxDiscount);
  return maxDiscountAmount && maxDiscountAmount > 0
    ? Math.min(discount, maxDiscountAmount)
    : discount;
}

/** Who buys first through a friend's link gets this much off. */
export const calculateFirstPurchaseDiscount = (
  priceBeforeCoupon: number,
  totalPrice: number,
  shippingFee: number,
): number =>
  Math.min(
    applyRate(priceBeforeCoupon, firstPurchaseDiscountRate),
    Math.max(totalPrice + shippingFee - minCharge, 0),
  );

/**
 * What an entry costs, in won. The one rule for it: the application shows and sends these amounts, and the local
 * backend works them out anew from its own database.
 */
export function calculateCartItemPrice(cartItem: PricedCartItem) {
  const priceBeforeCoupon = Math.max(cartItem.unitPrice, 0) * cartItem.quantity;
  const finalDiscountAmount = cartItem.coupon ? couponDiscount(cartItem.coupon, cartItem) : 0;
  const totalPrice = priceBeforeCoupon - finalDiscountAmount;
  const initialLinkShareDiscountAmount = cartItem.isInvited
    ? calculateFirstPurchaseDiscount(priceBeforeCoupon, totalPrice, cartItem.shippingFee)
    : 0;
  return {
    /** What the coupon takes off. */
    finalDiscountAmount,
    /** After the coupon, without shipping. */
    totalPrice,
    initialLinkShareDiscountAmount,
    /** What the buyer pays. */
    amount: totalPrice + cartItem.shippingFee - initialLinkShareDiscountAmount,
  };
}
