import { entryPointOf } from '../../navigation/entryPoint';

/** A list, as far as its cards say what a purchase earns. */
export interface CardHeightOptions {
  isFrom?: string;
  /** In a list where every purchase is rewarded the cards don't say so. */
  purchaseRewarded?: boolean;
}

/**
 * The height of a card in two columns, which larger letters add to. Placeholders take it too, so nothing moves when the
 * cards come.
 */
export function productCardHeight(
  windowWidth: number,
  { isFrom, purchaseRewarded = false }: CardHeightOptions = {},
) {
  if (isFrom === 'CheckIn_Browsing_periodic-bonus-mission')
    return Math.floor(windowWidth / 2) + 180;
  if (entryPointOf(isFrom).checkInReward && !purchaseRewarded)
    return Math.floor(windowWidth / 2) + 160;
  return Math.floor((windowWidth - 21) / 2) + 133;
}
