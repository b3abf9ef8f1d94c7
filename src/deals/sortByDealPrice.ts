import type { LegacyItem } from '../net/records/LegacyItem';

/** The cheapest first; equal ones keep the server's order. */
export const sortByDealPrice = (items: readonly LegacyItem[] = []) =>
  [...items].sort((a, b) => (a.minDealTeamPurchasePrice ?? 0) - (b.minDealTeamPurchasePrice ?? 0));
