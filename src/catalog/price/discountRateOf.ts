/** Returns the discount in whole percent, rounded down. 0 if one of the prices is missing. */
export function discountRateOf(price: number, originalPrice = 0): number {
  // Floating-point errors would make the discount from 1,000 to 930 won 6 %, not 7 %.
  const rate = Math.floor(Number(((1 - price / originalPrice) * 100).toFixed(6)));
  return price && Number.isFinite(rate) ? rate : 0;
}
