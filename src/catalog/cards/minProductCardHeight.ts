import { entryPointOf } from '../../navigation/entryPoint';

export interface CardHeightOptions {
  isFrom?: string;
  /** If the user has already got today's reward for a purchase, the cards don't mention it. */
  purchaseRewarded?: boolean;
}

/** For two-column cards and their skeletons. */
export function minProductCardHeight(
  windowWidth: number,
  { isFrom, purchaseRewarded = false }: CardHeightOptions = {},
) {
  if (isFrom === 'CheckIn_Browsing_periodic-bonus-mission')
    return Math.floor(windowWidth / 2) + 180;
  if (entryPointOf(isFrom).checkInReward && !purchaseRewarded)
    return Math.floor(windowWidth / 2) + 160;
  return Math.floor((windowWidth - 21) / 2) + 133;
}
