/** Returns the discount in whole percent, rounded down. 0 if one of the prices is missing. */
export function discountRateOf(price: number, originalPrice = 0): number {
  // Without `toFixed`, a price cut from 1,000 to 930 won would show as 6% instead of 7%, because of floating-point
  // errors.
  const rate = Math.floor(Number(((1 - price / originalPrice) * 100).toFixed(6)));
  return price && Number.isFinite(rate) ? rate : 0;
}
