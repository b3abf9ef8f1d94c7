/**
 * Returns how much lower a price is than the original price, in won. Returns 0 if `price` is unknown, which means 0 or
 * `undefined`.
 */
export const savingOf = (price: number | undefined, originalPrice = 0): number =>
  price ? Math.max(0, originalPrice - price) : 0;
