/**
 * Returns how much lower a price is, in won. 0 if `price` is missing or 0, which means that it is unknown: no product
 * on a card is free.
 */
export const savingOf = (price: number | undefined, originalPrice = 0): number =>
  price ? Math.max(0, originalPrice - price) : 0;
