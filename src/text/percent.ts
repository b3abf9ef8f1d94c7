/** For a figure that is drawn by itself: it rolls, or is larger than this. */
export const percentSign = '%';

/** A share in whole percent. 0.07 times 100 is a little more than 7, and 0.29 times 100 a little less than 29. */
export const percent = (share: number): string =>
  Math.floor(+(share * 100).toFixed(6)) + percentSign;
