import type { LegacyItem } from '../net/records/LegacyItem';

/** Sorts products by deal price, the cheapest first. Products with the same price keep the backend's order. */
export const sortByDealPrice = (items: readonly LegacyItem[] = []) =>
  [...items].sort((a, b) => (a.minDealTeamPurchasePrice ?? 0) - (b.minDealTeamPurchasePrice ?? 0));
