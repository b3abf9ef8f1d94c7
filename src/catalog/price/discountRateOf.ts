/** Returns the discount in whole percent, rounded down. 0 if one of the prices is missing. */
export function discountRateOf(price: number, originalPrice = 0): number {
  // Rounds away floating-point errors, because otherwise a price of 930 instead of 1,000 won would be 6 % off, not 7 %.
  const rate = Math.floor(Number(((1 - price / originalPrice) * 100).toFixed(6)));
  return price && Number.isFinite(rate) ? rate : 0;
}
