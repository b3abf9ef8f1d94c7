import type { CouponCondition, CouponInfo, UserCoupon } from '../../net/records/UserCoupon';
import {
  calculateProductPrice,
  getAvailableCouponsByProduct,
  getProductPrice,
} from './productPrice';

const day = 24 * 60 * 60 * 1000;
const product = { itemId: 'item', sellerId: 'seller', userLoggedIn: true };

const coupon = (couponInfo: Partial<CouponInfo>, more: Partial<UserCoupon> = {}): UserCoupon => ({
  _id: 'coupon',
  couponInfo: { discountType: 'amount', value: 0, ...couponInfo },
  expiresAt: new Date(Date.now() + day).toISOString(),
  ...more,
});
const amount = (value: number, minOrderPrice?: number) => coupon({ value, minOrderPrice });
const percentage = (value: number, maxDiscountAmount?: number, minOrderPrice?: number) =>
  coupon({ discountType: 'percentage', value, maxDiscountAmount, minOrderPrice });

const discounts = [percentage(0.1, 1000), amount(1500, 10000), amount(2000, 15000)];

test.each<[string, number, UserCoupon[], number | null, number | null]>([
  ['no coupon', 10000, [], null, null],
  ['a product of 100 won takes none', 100, [amount(50)], null, null],
  ['the price stops at 100 won', 101, [amount(1000)], 100, 1000],
  ['a fraction of a won is rounded as at checkout', 12345, [percentage(0.1)], 11110, 1235],
  ['and only a real one', 10000, [percentage(0.07)], 9300, 700],
  ['a limit of a percentage', 10000, [percentage(0.5, 3000)], 7000, 3000],
  ['0 is no limit', 10000, [percentage(0.5, 0)], 5000, 5000],
  ['a percentage with a least order', 50000, [percentage(0.1, 0, 50000)], 45000, 5000],
  ['an amount misses its least order', 12000, [amount(2000, 15000)], null, null],
  ['an amount meets its least order', 15000, [amount(2000, 15000)], 13000, 2000],
  ['the better one wins', 20000, [amount(3000), percentage(0.2)], 16000, 4000],
  ['in either order', 20000, [percentage(0.2), amount(3000)], 16000, 4000],
  ['the best of three', 12345, discounts, 10845, 1500],
  ['a coupon worth nothing', 10000, [percentage(0)], null, null],
  ['an unknown kind', 10000, [coupon({ discountType: 'gift' as 'amount', value: 5 })], null, null],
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

test.each([
  [9000, 10000, 10],
  [5500, 10000, 45],
  [10500, 10000, -5],
  [5000, 0, 0],
  [0, 0, 0],
])('%i won instead of %i saves %i percent', (teamPurchasePrice, individualPurchasePrice, rate) => {
  const price = { ...product, teamPurchasePrice, individualPurchasePrice, userCoupons: [] };
  expect(getProductPrice(price).discountRate).toBe(rate);
});

test('the rate is that of the coupon price, for members who want it counted', () => {
  const price = {
    ...product,
    teamPurchasePrice: 1000,
    individualPurchasePrice: 2000,
    userCoupons: [amount(5000)],
  };
  const priceWithoutCoupon = { couponApplied: false, couponAppliedPrice: null, discountRate: 50 };
  expect(calculateProductPrice({ ...price, ignoreCoupon: false }).discountRate).toBe(95);
  expect(calculateProductPrice({ ...price, ignoreCoupon: true })).toMatchObject(priceWithoutCoupon);
  expect(getProductPrice({ ...price, userLoggedIn: false })).toMatchObject(priceWithoutCoupon);
});

const bySeller = (condition: Partial<CouponCondition>) =>
  coupon({}, { condition: { type: 'bySeller', ...condition } });

test.each<[string, UserCoupon, boolean]>([
  ['a coupon for everything', coupon({}), true],
  ['one of the seller', bySeller({ sellerId: 'seller', itemId: 'other' }), true],
  ['one for the product', bySeller({ itemId: 'item' }), true],
  ['one of another seller', bySeller({ sellerId: 'other', itemId: 'item' }), false],
  ['one for two pieces', bySeller({ itemId: 'item', subType: 'multiPurchase' }), false],
  ['one for a theme', coupon({}, { condition: { type: 'ThemeDeal', itemId: 'item' } }), false],
  ['a used one', coupon({}, { usedAt: '2024-01-01T00:00:00Z' }), false],
  ['one that ends now', coupon({}, { expiresAt: new Date(0) }), false],
  ['one whose campaign is over', coupon({ endAt: new Date(0).toISOString() }), false],
  ['one for the products of a campaign', coupon({ origin: 'summerBlackFriday25' }), false],
  ['one without an end', coupon({}, { expiresAt: undefined }), true],
])('%s', (_, coupon, isAvailable) => {
  jest.spyOn(Date, 'now').mockReturnValue(0);
  expect(getAvailableCouponsByProduct([coupon], product)).toEqual(isAvailable ? [coupon] : []);
  jest.restoreAllMocks();
});
