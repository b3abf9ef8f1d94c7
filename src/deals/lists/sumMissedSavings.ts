import type { LegacyItem } from '../../net/records/LegacyItem';

interface Compared {
  coupangPrice?: number;
  portfolioInfo?: { naverPrice?: number };
}

/** Returns how much more these products cost in other shops. An unknown price of another shop counts as 0 won. */
export const sumMissedSavings = (items: readonly LegacyItem[]): number =>
  items.reduce((total, { teamPurchasePrice, characteristicItem }) => {
    if (!teamPurchasePrice) return total;
    const { portfolioInfo, coupangPrice } = (characteristicItem ?? {}) as Compared;
    return total + (portfolioInfo?.naverPrice || coupangPrice || 0) - teamPurchasePrice;
  }, 0);
