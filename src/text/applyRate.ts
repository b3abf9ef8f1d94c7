/** Rounds the result up. `toFixed` removes floating-point errors, so that 7% of 10,000 is 700, not 701. */
export const applyRate = (amount: number, rate: number): number =>
  Math.ceil(Number((amount * rate).toFixed(6)));
