import { withCommas } from './withCommas';

/** For a figure that is drawn by itself: it rolls, or is larger than this. */
export const wonUnit = '원';

/** An amount as buyers read it. A coupon can leave a fraction of a won, which nobody pays. */
export const won = (amount: number): string => withCommas(Math.floor(amount)) + wonUnit;

/** Digits without commas, as in the messages that buyers send each other. */
export const wonWithoutCommas = (amount: number | string): string => `${amount}${wonUnit}`;
