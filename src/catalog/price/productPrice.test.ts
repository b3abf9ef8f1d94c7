/*
 * Tests the prices and coupons of a product in three steps: the price with the best coupon, the
 * discount rate, and the choice of coupons that apply. Small factories build the coupons, so that
 * each table row states only what matters to its case. The shared `product` belongs to a logged-in
 * user, and its ids decide which seller coupons match.
 */
import type { CouponCondition, CouponInfo, UserCoupon } from '../../net/records/UserCoupon';
import {
  calculateProductPrice,
  getAvailableCouponsByProduct,
  getProductPrice,
} from './productPrice';

const day = 24 * 60 * 60 * 1000;
const product = { itemId: 'item', sellerId: 'seller', userLoggedIn: true };

/**
 * By default a coupon is worth 0 won, has no condition and expires in a day. `more` is spread
 * last, so it can replace the expiry date or add a condition.
 */
const coupon = (couponInfo: Partial<CouponInfo>, more: Partial<UserCoupon> = {}): UserCoupon => ({
  _id: 'coupon',
  couponInfo: { discountType: 'amount', value: 0, ...couponInfo },
  expiresAt: new Date(Date.now() + day).toISOString(),
  ...more,
});
const amount = (value: number, minOrderPrice?: number) => coupon({ value, minOrderPrice });
const percentage = (value: number, maxDiscountAmount?: number, minOrderPrice?: number) =>
  coupon({ discountType: 'percentage', value, maxDiscountAmount, minOrderPrice });

/**
 * At 12,345 won these are worth 1,000 (10% is 1,235, but the maximum is lower), 1,500 and 0 won,
 * because the last one needs an order of 15,000. The second wins, which leaves 10,845.
 */
const discounts = [percentage(0.1, 1000), amount(1500, 10000), amount(2000, 15000)];

// The last two columns are the price after the coupon and the coupon's full discount; `null` means
// that no coupon applies. They needn't add up to the original price: at 101 won, a coupon of 1,000
// won leaves the minimum of 100, but the discount is still reported as 1,000.
test.each<[string, number, UserCoupon[], number | null, number | null]>([
  ['has the normal price without a coupon', 10000, [], null, null],
  ['applies no coupon to a product of 100 won', 100, [amount(50)], null, null],
  ['never falls below 100 won', 101, [amount(1000)], 100, 1000],
  ['rounds the discount to a whole won', 12345, [percentage(0.1)], 11110, 1235],
  ["doesn't round up a floating-point error", 10000, [percentage(0.07)], 9300, 700],
  ['limits a percentage to its maximum discount', 10000, [percentage(0.5, 3000)], 7000, 3000],
  ['treats a maximum discount of 0 as no limit', 10000, [percentage(0.5, 0)], 5000, 5000],
  [
    'applies a percentage if the price equals its minimum order',
    50000,
    [percentage(0.1, 0, 50000)],
    45000,
    5000,
  ],
  ["doesn't apply an amount below its minimum order", 12000, [amount(2000, 15000)], null, null],
  [
    'applies an amount if the price equals its minimum order',
    15000,
    [amount(2000, 15000)],
    13000,
    2000,
  ],
  [
    'applies the better coupon if it comes last',
    20000,
    [amount(3000), percentage(0.2)],
    16000,
    4000,
  ],
  [
    'applies the better coupon if it comes first',
    20000,
    [percentage(0.2), amount(3000)],
    16000,
    4000,
  ],
  ['applies the best of three coupons', 12345, discounts, 10845, 1500],
  ['ignores a coupon worth nothing', 10000, [percentage(0)], null, null],
  [
    'ignores an unknown type of coupon',
    10000,
    [coupon({ discountType: 'gift' as 'amount', value: 5 })],
    null,
    null,
  ],
])('%s', (_, teamPurchasePrice, userCoupons, couponAppliedPrice, couponDiscountPrice) => {
  const price = getProductPrice({
    ...product,
    teamPurchasePrice,
    individualPurchasePrice: 20000,
    userCoupons,
  });
  expect(price).toMatchObject({
    couponApplied: couponDiscountPrice !== null,
    couponAppliedPrice,
    couponDiscountPrice,
  });
});

// The rate is negative if the team price is the higher one. For 10,500 and 10,000, rounding to six
// decimals before `Math.floor` keeps a tiny floating-point error from turning -5 into -6. An
// original price of 0 gives 0.
test.each([
  [9000, 10000, 10],
  [5500, 10000, 45],
  [10500, 10000, -5],
  [5000, 0, 0],
  [0, 0, 0],
])(
  'for a price of %i and an original price of %i, the discount rate is %i',
  (teamPurchasePrice, individualPurchasePrice, rate) => {
    const price = { ...product, teamPurchasePrice, individualPurchasePrice, userCoupons: [] };
    expect(getProductPrice(price).discountRate).toBe(rate);
  },
);

test('ignores coupons if the user is a guest or `ignoreCoupon` is true', () => {
  const price = {
    ...product,
    teamPurchasePrice: 1000,
    individualPurchasePrice: 2000,
    userCoupons: [amount(5000)],
  };
  const priceWithoutCoupon = { couponApplied: false, couponAppliedPrice: null, discountRate: 50 };
  // The coupon pushes 1,000 won down to the minimum of 100, which is 95% less than 2,000. Without
  // the coupon, the rate is 50%.
  expect(calculateProductPrice({ ...price, ignoreCoupon: false }).discountRate).toBe(95);
  expect(calculateProductPrice({ ...price, ignoreCoupon: true })).toMatchObject(priceWithoutCoupon);
  expect(getProductPrice({ ...price, userLoggedIn: false })).toMatchObject(priceWithoutCoupon);
});

const bySeller = (condition: Partial<CouponCondition>) =>
  coupon({}, { condition: { type: 'bySeller', ...condition } });

// If a seller's coupon names a seller, only the seller counts. That's why another product's id
// doesn't matter in the second row, and why the right product id doesn't help in the fourth.
test.each<[string, UserCoupon, boolean]>([
  ['accepts a general coupon', coupon({}), true],
  ['accepts a coupon of the seller', bySeller({ sellerId: 'seller', itemId: 'other' }), true],
  ['accepts a coupon for the product', bySeller({ itemId: 'item' }), true],
  ['rejects a coupon of another seller', bySeller({ sellerId: 'other', itemId: 'item' }), false],
  [
    'rejects a coupon for several pieces',
    bySeller({ itemId: 'item', subType: 'multiPurchase' }),
    false,
  ],
  [
    'rejects a coupon for a theme',
    coupon({}, { condition: { type: 'ThemeDeal', itemId: 'item' } }),
    false,
  ],
  ['rejects a used coupon', coupon({}, { usedAt: '2024-01-01T00:00:00Z' }), false],
  ['rejects a coupon that expires now', coupon({}, { expiresAt: new Date(0) }), false],
  [
    'rejects a coupon whose campaign has ended',
    coupon({ endAt: new Date(0).toISOString() }),
    false,
  ],
  [
    'rejects a coupon for the products of a campaign',
    coupon({ origin: 'summerBlackFriday25' }),
    false,
  ],
  ['accepts a coupon without an expiry date', coupon({}, { expiresAt: undefined }), true],
])('%s', (_, coupon, isAvailable) => {
  // Sets the current time to 0, so `new Date(0)` in the table means this very moment. The table's
  // coupons were built earlier with the real clock, so their default expiry date is far in the
  // future.
  jest.spyOn(Date, 'now').mockReturnValue(0);
  expect(getAvailableCouponsByProduct([coupon], product)).toEqual(isAvailable ? [coupon] : []);
  jest.restoreAllMocks();
});

// The types promise strings, so `as never` is needed to pass numbers. A plain `===` between 7 and
// '7' would reject both coupons.
test('accepts coupons whose product or seller id is a number', () => {
  const coupons = [bySeller({ sellerId: 7 as never }), bySeller({ itemId: 8 as never })];
  expect(getAvailableCouponsByProduct(coupons, { itemId: '8', sellerId: '7' })).toEqual(coupons);
});
