import type { LegacyItem } from '../../net/records/LegacyItem';

interface Compared {
  coupangPrice?: number;
  portfolioInfo?: { naverPrice?: number };
}

/** What these products cost more in other shops, all together. One whose price is unknown here compares with nothing. */
export const sumMissedSavings = (items: readonly LegacyItem[]): number =>
  items.reduce((total, { teamPurchasePrice, characteristicItem }) => {
    if (!teamPurchasePrice) return total;
    const { portfolioInfo, coupangPrice } = (characteristicItem ?? {}) as Compared;
    return total + (portfolioInfo?.naverPrice || coupangPrice || 0) - teamPurchasePrice;
  }, 0);
