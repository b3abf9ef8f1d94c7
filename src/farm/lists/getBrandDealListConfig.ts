interface ListConfig {
  /** Shows the products of all brands in two columns. */
  isGrid?: boolean;
  /** Always shows the standard purchase reward, and ignores the route param `buyingReward`. */
  isRewardFixed?: boolean;
  scrollQuestReward?: string;
  /** Counts down while the user scrolls and for a moment afterwards ("scroll"), or all the time ("interval"). */
  timer?: 'scroll' | 'interval';
  isViewingQuest?: boolean;
  hasSearch?: boolean;
}

const configsByEnteringComponent: Record<string, ListConfig> = {
  Grovio_purchaseRewardScreen: { isGrid: true },
  // The game misspells "Browsing".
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

export const getBrandDealListConfig = (enteringComponent: string): ListConfig =>
  (Object.hasOwn(configsByEnteringComponent, enteringComponent) &&
    configsByEnteringComponent[enteringComponent]) ||
  {};
