import type { CouponInfo } from '../../net/records/UserCoupon';
import { applyRate } from '../../text/applyRate';

/** Discounts leave at least this amount to pay, in won. Includes shipping. */
const minCharge = 100;
/** A fraction of the price before the coupon. */
const firstPurchaseDiscountRate = 0.05;

/** Discount per check-in point on the price of a check-in deal, in won. */
export const wonPerPoint = 10;
/** Rounds down: the last 1 to 9 won of a discount cost no extra point. */
export const pointsForDiscount = (discount: number) => Math.floor(discount / wonPerPoint);

interface PricedCartItem {
  unitPrice: number;
  quantity: number;
  /** Surcharge for remote areas. */
  shippingFee: number;
  /** The coupon selected for this cart item. */
  coupon?: CouponInfo;
  /** Whether the user buys for the first time, through a friend's link. */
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
  // `minOrderPrice` is checked in `getSelectedCouponInvalidReason`.
  const discount = Math.min(applyRate(unitPrice, value) * quantity, maxDiscount);
  return maxDiscountAmount && maxDiscountAmount > 0
    ? Math.min(discount, maxDiscountAmount)
    : discount;
}

/** Returns the discount for a first purchase through a friend's link. */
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
 * Calculates the price of a cart item, in won. The app shows and sends these amounts. The local backend uses the same
 * function with its own data to check them.
 */
export function calculateCartItemPrice(cartItem: PricedCartItem) {
  const priceBeforeCoupon = Math.max(cartItem.unitPrice, 0) * cartItem.quantity;
  const finalDiscountAmount = cartItem.coupon ? couponDiscount(cartItem.coupon, cartItem) : 0;
  const totalPrice = priceBeforeCoupon - finalDiscountAmount;
  const initialLinkShareDiscountAmount = cartItem.isInvited
    ? calculateFirstPurchaseDiscount(priceBeforeCoupon, totalPrice, cartItem.shippingFee)
    : 0;
  return {
    /** The discount of the coupon. */
    finalDiscountAmount,
    /** After the coupon, without shipping. */
    totalPrice,
    initialLinkShareDiscountAmount,
    /** What the user pays. */
    amount: totalPrice + cartItem.shippingFee - initialLinkShareDiscountAmount,
  };
}
