import type { CouponInfo } from '../../net/records/UserCoupon';
import { applyRate } from '../../text/applyRate';

/** Minimum payment after discounts, in won, including shipping. */
const minCharge = 100;
/** The discount for invited users, as a share of the price before the coupon. */
const inviteDiscountRate = 0.05;

/** A check-in point reduces the price of a check-in deal by this amount, in won. */
export const wonPerPoint = 10;
export const pointsForDiscount = (discount: number) => Math.floor(discount / wonPerPoint);

interface PricedCartItem {
  unitPrice: number;
  quantity: number;
  /** Surcharge for remote areas. */
  shippingFee: number;
  coupon?: CouponInfo;
  /** Whether the user buys for the first time and uses a friend's link. */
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
  // Coupon types that this version doesn't know give no discount.
  if (discountType !== 'percentage') return 0;
  // Doesn't check `minOrderPrice`, because `getSelectedCouponInvalidReason` checks it before the payment.
  const discount = Math.min(applyRate(unitPrice, value) * quantity, maxDiscount);
  return maxDiscountAmount && maxDiscountAmount > 0
    ? Math.min(discount, maxDiscountAmount)
    : discount;
}

export const calculateInviteDiscount = (
  priceBeforeCoupon: number,
  totalPrice: number,
  shippingFee: number,
): number =>
  Math.min(
    applyRate(priceBeforeCoupon, inviteDiscountRate),
    Math.max(totalPrice + shippingFee - minCharge, 0),
  );

/** Returns amounts in won. The local backend uses the same function to check the amounts that the app sends. */
export function calculateCartItemPrice(cartItem: PricedCartItem) {
  const priceBeforeCoupon = Math.max(cartItem.unitPrice, 0) * cartItem.quantity;
  const finalDiscountAmount = cartItem.coupon ? couponDiscount(cartItem.coupon, cartItem) : 0;
  const totalPrice = priceBeforeCoupon - finalDiscountAmount;
  const initialLinkShareDiscountAmount = cartItem.isInvited
    ? calculateInviteDiscount(priceBeforeCoupon, totalPrice, cartItem.shippingFee)
    : 0;
  return {
    /** The discount of the coupon. */
    finalDiscountAmount,
    /** After the coupon, without shipping. */
    totalPrice,
    initialLinkShareDiscountAmount,
    amount: totalPrice + cartItem.shippingFee - initialLinkShareDiscountAmount,
  };
}
