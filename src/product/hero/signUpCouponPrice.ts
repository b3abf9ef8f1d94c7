/** What the coupons of a new member take off, by the least price they ask for. Below them all it is 2,000 won. */
const discounts: [leastPrice: number, discountOf: (price: number) => number][] = [
  [100_000, () => 10_000],
  [50_000, () => 5000],
  [40_000, () => 4000],
  [25_000, (price) => price * 0.1],
  [Number.NEGATIVE_INFINITY, () => 2000],
];
/** No coupon leaves less. */
const minPriceAfterCoupon = 100;

/**
 * What a guest would pay after signing up, and how many percent less than buying alone that is. Nothing where signing up
 * saves nothing.
 */
export function signUpCouponPrice(teamPurchasePrice: number, individualPurchasePrice: number) {
  const [, discountOf] = discounts.find(([minPrice]) => teamPurchasePrice >= minPrice)!;
  const price = Math.max(teamPurchasePrice - discountOf(teamPurchasePrice), minPriceAfterCoupon);
  return price < teamPurchasePrice
    ? {
        price,
        rate: Math.floor(((individualPurchasePrice - price) * 100) / individualPurchasePrice),
      }
    : undefined;
}
