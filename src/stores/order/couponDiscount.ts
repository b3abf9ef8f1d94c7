import type { CouponInfo } from '../../net/records/UserCoupon';

/** What has to be left of an item and its shipping when all discounts are taken off, in won. */
export const lowestCharge = 100;

/** What a coupon takes off an entry of the cart, in won. */
export function couponDiscount(
  { discountType, value, minOrderPrice, maxDiscountAmount }: CouponInfo,
  unitPrice: number,
  quantity: number,
  shippingFee: number,
): number {
  const price = unitPrice * quantity;
  const most = Math.max(price - Math.max(lowestCharge - shippingFee, 0), 0);
  if (discountType === 'amount') {
    return minOrderPrice && price < minOrderPrice ? 0 : Math.min(value, most);
  }
  // Checkout has tested the least order price when the coupon was chosen.
  const discount = Math.min(Math.ceil(unitPrice * value) * quantity, most);
  return maxDiscountAmount && maxDiscountAmount > 0
    ? Math.min(discount, maxDiscountAmount)
    : discount;
}
