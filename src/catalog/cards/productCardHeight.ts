import { entryPointOf } from '../../navigation/entryPoint';

export interface CardHeightOptions {
  isFrom?: string;
  /** Whether the user already got today's purchase reward of this list. If so, the cards don't mention the reward. */
  purchaseRewarded?: boolean;
}

/** Returns the minimum height of a two-column card and of its skeleton. */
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
