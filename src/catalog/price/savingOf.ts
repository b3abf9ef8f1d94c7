/**
 * Returns how much lower a price is than the original price, in won. Returns 0 if `price` is missing or 0, which means
 * that the price is unknown.
 */
export const savingOf = (price: number | undefined, originalPrice = 0): number =>
  price ? Math.max(0, originalPrice - price) : 0;
