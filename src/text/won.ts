import { withCommas } from './withCommas';

/** The unit alone, for amounts that are rendered separately. */
export const wonUnit = '원';

/** Rounded down, because coupons can cause fractions. */
export const won = (amount: number): string => withCommas(Math.floor(amount)) + wonUnit;

/** Without thousands separators, as in shared messages. */
export const wonWithoutCommas = (amount: number | string): string => `${amount}${wonUnit}`;
