/*
 * Checks that rates are rounded down (62.5% gives 62) and that a missing price gives 0, not
 * infinity.
 */
import { discountRateOf } from './discountRateOf';

test.each([
  [9900, 15000, 34],
  [930, 1000, 7],
  [15000, 40000, 62],
  [100, 100, 0],
  [1000, 0, 0],
  [1000, undefined, 0],
  [0, 1000, 0],
])(
  'for a price of %p and an original price of %p, the discount rate is %p',
  (price, originalPrice, rate) => {
    expect(discountRateOf(price, originalPrice)).toBe(rate);
  },
);
