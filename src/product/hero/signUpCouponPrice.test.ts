/*
 * Checks the sign-up price in two ways: with fixed examples around the price steps, and against
 * the checkout calculation with the backend's new-member coupons. The second check fails if the
 * discount table and those coupons drift apart.
 */
import { newMemberCoupons } from '../../../backend/coupons/coupons';
import { calculateCartItemPrice } from '../../stores/order/calculateCartItemPrice';
import { signUpCouponPrice } from './signUpCouponPrice';

// The pairs lie on and just below the steps: 50,000 loses 5,000, but 49,999 loses 4,000. For 1,900
// the discount of 2,000 exceeds the price, so the lower limit of 100 applies.
test.each([
  [100_000, 90_000],
  [99_999, 94_999],
  [50_000, 45_000],
  [49_999, 45_999],
  [40_000, 36_000],
  [30_000, 27_000],
  [25_000, 22_500],
  [24_999, 22_999],
  [1900, 100],
])('a price of %i won becomes %i won after signing up', (team, price) => {
  expect(signUpCouponPrice(team, 200_000)?.price).toBe(price);
});

test.each([
  [30_000, 50_000, 46],
  [60_000, 100_000, 45],
])(
  'for a team price of %i and an individual price of %i, the discount is %i %%',
  (team, individual, rate) => {
    expect(signUpCouponPrice(team, individual)?.rate).toBe(rate);
  },
);

test('returns `undefined` if signing up saves nothing', () => {
  expect(signUpCouponPrice(100, 900)).toBeUndefined();
});

// The unit price is part of both arrays so that a failure shows which price differs.
test('returns the price that checkout calculates with the best new-member coupon', () => {
  for (let unitPrice = 1000; unitPrice <= 150_000; unitPrice += 90) {
    const prices = newMemberCoupons
      .filter(({ minOrderPrice = 0 }) => minOrderPrice <= unitPrice)
      .map(
        (coupon) =>
          calculateCartItemPrice({ unitPrice, quantity: 1, shippingFee: 0, coupon }).amount,
      );
    const expectedPrice = signUpCouponPrice(unitPrice, unitPrice)?.price ?? unitPrice;
    expect([unitPrice, Math.min(...prices)]).toEqual([unitPrice, Math.floor(expectedPrice)]);
  }
});
