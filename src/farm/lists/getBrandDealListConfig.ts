interface ListConfig {
  /** Products of all brands in two columns. */
  isGrid?: boolean;
  /** A purchase earns what its label says, whatever the page does. */
  isRewardFixed?: boolean;
  scrollQuestReward?: string;
  /** The quest always runs, while the list moves or by itself. */
  timer?: 'scroll' | 'interval';
  isViewingQuest?: boolean;
  hasSearch?: boolean;
}

const configsByEnteringComponent: Record<string, ListConfig> = {
  Grovio_purchaseRewardScreen: { isGrid: true },
  // The game writes it so.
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

/** The quest or programme for which a page of the game has opened the list. */
export const getBrandDealListConfig = (enteringComponent: string): ListConfig =>
  (Object.hasOwn(configsByEnteringComponent, enteringComponent) &&
    configsByEnteringComponent[enteringComponent]) ||
  {};
