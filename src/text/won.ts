import { withCommas } from './withCommas';

/** For numbers that are rendered separately, for example animated or larger ones. */
export const wonUnit = '원';

/** Formats an amount of won. Fractions, which coupons can cause, are rounded down. */
export const won = (amount: number): string => withCommas(Math.floor(amount)) + wonUnit;

/** Without thousands separators, as in shared messages. */
export const wonWithoutCommas = (amount: number | string): string => `${amount}${wonUnit}`;
