interface ListConfig {
  /** Products of all brands in two columns. */
  isGrid?: boolean;
  /** Ignores the param `buyingReward`: the reward depends only on `enteringComponent`. */
  isRewardFixed?: boolean;
  scrollQuestReward?: string;
  /** Always shows the quest's countdown, which runs while the user scrolls or all the time. */
  timer?: 'scroll' | 'interval';
  isViewingQuest?: boolean;
  hasSearch?: boolean;
}

const configsByEnteringComponent: Record<string, ListConfig> = {
  Grovio_purchaseRewardScreen: { isGrid: true },
  // The game's own spelling.
  Grovio_FertilizerBrwosingQuest: {
    isGrid: true,
    isRewardFixed: true,
    scrollQuestReward: '고급비료 1개',
    timer: 'scroll',
    isViewingQuest: true,
  },
  Grovio_SelmuBrowsing: {
    isGrid: true,
    isRewardFixed: true,
    scrollQuestReward: '물 10g',
    timer: 'scroll',
  },
  Grovio_grovioBrandDealScreenBrowsingQuest: {
    isRewardFixed: true,
    scrollQuestReward: '물 30g',
    timer: 'interval',
  },
  Grovio_missionHunterPurchase: { isGrid: true, isRewardFixed: true, hasSearch: true },
  Grovio_DailyPurchaseWaterRewardScreen: { isGrid: true },
  Lokri_BrandDealScreen: { isRewardFixed: true },
};

/** Returns the list's settings for the quest or reward program that opened it. */
export const getBrandDealListConfig = (enteringComponent: string): ListConfig =>
  (Object.hasOwn(configsByEnteringComponent, enteringComponent) &&
    configsByEnteringComponent[enteringComponent]) ||
  {};
