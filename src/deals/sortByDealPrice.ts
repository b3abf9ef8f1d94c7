import type { LegacyItem } from '../net/records/LegacyItem';

export const sortByDealPrice = (items: readonly LegacyItem[] = []) =>
  [...items].sort((a, b) => (a.minDealTeamPurchasePrice ?? 0) - (b.minDealTeamPurchasePrice ?? 0));
