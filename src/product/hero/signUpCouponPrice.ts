/*
 * Predicts what a new member would pay and the resulting percentage off the individual price.
 */
import { minPriceAfterCoupon } from '../../catalog/price/productPrice';

/** The discounts for new members, by minimum price. */
const discounts: [leastPrice: number, discountOf: (price: number) => number][] = [
  [100_000, () => 10_000],
  [50_000, () => 5000],
  [40_000, () => 4000],
  [25_000, (price) => price * 0.1],
  [Number.NEGATIVE_INFINITY, () => 2000],
];

/** Returns `undefined` if signing up saves nothing. */
export function signUpCouponPrice(teamPurchasePrice: number, individualPurchasePrice: number) {
  // The first match wins, so the rows must stay in descending order. The last row matches any
  // ordinary number, which justifies the `!`.
  const [, discountOf] = discounts.find(([minPrice]) => teamPurchasePrice >= minPrice)!;
  const price = Math.max(teamPurchasePrice - discountOf(teamPurchasePrice), minPriceAfterCoupon);
  return price < teamPurchasePrice
    ? {
        price,
        rate: Math.floor(((individualPurchasePrice - price) * 100) / individualPurchasePrice),
      }
    : undefined;
}
