import { withCommas } from './withCommas';

/** The unit alone, for numbers that are rendered in their own element. */
export const wonUnit = '원';

/** Formats an amount of won. Fractions, which coupons can cause, are rounded down. */
export const won = (amount: number): string => withCommas(Math.floor(amount)) + wonUnit;

/** Without thousands separators, as in shared messages. */
export const wonWithoutCommas = (amount: number | string): string => `${amount}${wonUnit}`;
