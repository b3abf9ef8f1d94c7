/** By how many whole percent a price lies below another. Without one of them there is nothing to save. */
export function discountRateOf(price: number, originalPrice = 0): number {
  // Without the dust of floating-point numbers: 930 instead of 1,000 saves 7 %.
  const rate = Math.floor(Number(((1 - price / originalPrice) * 100).toFixed(6)));
  return price && Number.isFinite(rate) ? rate : 0;
}
