import type { LegacyItem } from '../net/records/LegacyItem';
import { ensureArray } from '../stores/ensureArray';

/** The cheapest first; equal ones keep the server's order. */
export const byDealPrice = (items?: readonly LegacyItem[]) =>
  ensureArray(items).sort(
    (a, b) => (a.minDealTeamPurchasePrice ?? 0) - (b.minDealTeamPurchasePrice ?? 0),
  );
