import { getNewMemberPrice } from './getNewMemberPrice';

const coupon = (value: number, more = {}, minOrderPrice?: number) => ({
  _id: 'coupon',
  couponInfo: { discountType: 'amount' as const, value, minOrderPrice },
  expiresAt: new Date(Date.now() + 60_000).toISOString(),
  ...more,
});

test.each([
  ['a guest', 9900, true, [], 7900],
  ['never below 100 won', 1500, true, [], 100],
  ['without a fraction', 12345.6, true, [], 10345],
  ['a member who still has the coupon', 9900, false, [coupon(2000)], 7900],
  ['a member who has used it', 9900, false, [coupon(2000, { usedAt: '2024-01-01' })], 9900],
  ['a member who buys for enough', 9900, false, [coupon(2000, {}, 9900)], 7900],
  ['a member who buys for too little', 9900, false, [coupon(2000, {}, 10_000)], 9900],
  ['a member with another one', 9900, false, [coupon(1000)], 9900],
])('%s', (_, minDealTeamPurchasePrice, isGuest, coupons, price) => {
  expect(
    getNewMemberPrice({ _id: 'item', minDealTeamPurchasePrice }, { coupons, isGuest }).price,
  ).toBe(price);
});
