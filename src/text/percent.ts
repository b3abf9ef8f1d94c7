export const percentSign = '%';

/** Rounds down. `toFixed` removes floating-point errors, because 0.29 * 100 is slightly less than 29. */
export const percent = (share: number): string =>
  Math.floor(+(share * 100).toFixed(6)) + percentSign;
