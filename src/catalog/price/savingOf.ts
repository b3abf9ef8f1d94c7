/**
 * How much lower a price is than another, in won. Nothing on a card is free: a service that gives no price, or 0, hasn't
 * told it, and nobody knows what is saved.
 */
export const savingOf = (price: number | undefined, originalPrice = 0): number =>
  price ? Math.max(0, originalPrice - price) : 0;
