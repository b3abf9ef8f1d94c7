/**
 * A share of an amount, in whole won. Rounded up, but not for the dust of floating-point numbers: 7 % of 10,000 is 700.
 */
export const applyRate = (amount: number, rate: number): number =>
  Math.ceil(Number((amount * rate).toFixed(6)));
