import type { CouponInfo } from '../../net/records/UserCoupon';
import { couponDiscount } from './couponDiscount';

const won = (value: number, more = {}): CouponInfo => ({ discountType: 'amount', value, ...more });
const tenPercent = (more = {}): CouponInfo => ({ discountType: 'percentage', value: 0.1, ...more });

test.each([
  ['leaves 100 won', won(3000), 2000, 1, 0, 1900],
  ['counts the shipping fee towards the 100 won', won(3000), 2000, 1, 3000, 2000],
  ['takes nothing below the least order price', won(3000, { minOrderPrice: 10000 }), 9000, 1, 0, 0],
  ['counts all pieces', won(3000, { minOrderPrice: 10000 }), 9000, 2, 0, 3000],
  ['rounds a share up for each piece', tenPercent(), 12345, 2, 0, 2470],
  ['keeps to its limit', tenPercent({ maxDiscountAmount: 2000 }), 12345, 2, 0, 2000],
  ['has no limit at 0', tenPercent({ maxDiscountAmount: 0 }), 12345, 2, 0, 2470],
  ['leaves a very cheap item alone', tenPercent(), 90, 1, 0, 0],
])('a coupon %s', (_case, coupon, unitPrice, quantity, shippingFee, discount) => {
  expect(couponDiscount(coupon, unitPrice, quantity, shippingFee)).toBe(discount);
});
