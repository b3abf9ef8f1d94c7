import { getPriceWithNewMemberCoupon } from './getPriceWithNewMemberCoupon';

const coupon = (value: number, more = {}, minOrderPrice?: number) => ({
  _id: 'coupon',
  couponInfo: { discountType: 'amount' as const, value, minOrderPrice },
  expiresAt: new Date(Date.now() + 60_000).toISOString(),
  ...more,
});

test.each([
  ['guests get the price with the coupon', 9900, true, [], 7900],
  ['the price is never below 100 won', 1500, true, [], 100],
  ['the price has no fraction', 12345.6, true, [], 10345],
  [
    'members who still have the coupon get the price with the coupon',
    9900,
    false,
    [coupon(2000)],
    7900,
  ],
  [
    'members who have used the coupon pay the deal price',
    9900,
    false,
    [coupon(2000, { usedAt: '2024-01-01' })],
    9900,
  ],
  [
    'the coupon applies from its minimum order price on',
    9900,
    false,
    [coupon(2000, {}, 9900)],
    7900,
  ],
  [
    'the coupon does not apply below its minimum order price',
    9900,
    false,
    [coupon(2000, {}, 10_000)],
    9900,
  ],
  ['a coupon of another value does not count', 9900, false, [coupon(1000)], 9900],
])('%s', (_, minDealTeamPurchasePrice, isGuest, coupons, price) => {
  expect(
    getPriceWithNewMemberCoupon({ _id: 'item', minDealTeamPurchasePrice }, { coupons, isGuest })
      .price,
  ).toBe(price);
});
