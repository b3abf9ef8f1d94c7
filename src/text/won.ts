import { withCommas } from './withCommas';

/** An amount as buyers read it. A coupon can leave a fraction of a won, which nobody pays. */
export const won = (amount: number): string => `${withCommas(Math.floor(amount))}원`;
