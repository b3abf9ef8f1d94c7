/** Returns 0 if `price` is unknown (0 or `undefined`). */
export const savingOf = (price: number | undefined, originalPrice = 0): number =>
  price ? Math.max(0, originalPrice - price) : 0;
