import { withCommas } from './withCommas';

export const wonUnit = '원';

/** Rounds fractions down. */
export const won = (amount: number): string => withCommas(Math.floor(amount)) + wonUnit;

export const wonWithoutCommas = (amount: number | string): string => `${amount}${wonUnit}`;
