interface FarmList {
  title?: string;
  /** URL of a banner. */
  image?: string;
  /** Height of the banner divided by its width. */
  ratio?: number;
  /** On most screens, determines the reward for a purchase (see `entryPoint.ts`). */
  enteringComponent?: string;
  /** Where in the game the user came from. */
  enteringLocation?: string;
}

/** Id of a mission that a page of the farming game has started. `finishQuest` claims the reward with this id. */
interface PageMission {
  referenceId?: string;
}

/** With `enabledScrollTimer`, the countdown pauses when the user stops scrolling. */
interface QuestTimer {
  enabledScrollTimer?: boolean;
  enabledIntervalTimer?: boolean;
  /** How long the countdown continues after scrolling, in milliseconds. */
  scrollTimerStopDelay?: number;
  buyingReward?: string;
  scrollQuestReward?: string;
}

export interface RewardPurchaseParams {
  title?: string;
  text?: string;
  /** URL of the banner. */
  source?: string;
  enteringComponent?: string;
  isTimerOn?: boolean;
  /** Time at which the countdown should end. */
  timeStamp?: string | number;
  timerText?: string;
  rewardText?: string;
}

interface BrowsingMission {
  missionType?: string;
  missionName?: string;
  /** Name and unit of the reward, for the message at the end of the mission. */
  rewardTypeKor?: string;
  unit?: string;
  rewardAmount?: number;
  /** In seconds. */
  defaultLeftTime?: number;
  /** A large category, or "total" for all. */
  defaultCategory?: string | number;
  bannerUri?: string;
}

interface FarmEntry {
  /** Whether the user already has a farm. */
  isAlreadyExist?: boolean;
  itemType?: string;
  enteringType?: string;
  wateringInvitorId?: string;
  shareType?: string;
  zumivoInvitorId?: string;
  phoneNumber?: string;
  indexNumber?: string;
  lastVisitedGganbuId?: string;
  teamDealId?: string;
  // Set if the user has just signed in by phone to open a shared link of the game.
  loginMethod?: string;
  origin?: string;
}

export interface FarmRouteParams {
  GrovioMain: FarmEntry;
  gameTest: FarmEntry;
  GrovioWinnerDealScreen: FarmList & { dealType?: string };
  GrovioFastArrivalShopScreen: FarmList;
  GrovioDealScreen: FarmList & { dealType?: string };
  GrovioSellerFarmPurchaseScreen: FarmList &
    PageMission & {
      sellerStoreId?: string;
      itemIds?: string[];
      /** In minutes. */
      questTimer?: number;
      isSellerFarmRewardEnhanceTester?: boolean;
      isTimerOff?: boolean;
      rewardText?: string;
    };
  GrovioAdPurchaseScreen: FarmList & {
    itemIds?: string[];
    isTimerOn?: boolean;
    /** In minutes. */
    questTimer?: number;
    questRewardText?: string;
    adId?: string;
    subAdId?: string;
    questReward?: number;
    questRewardType?: string;
  };
  AllBrandDealScreen: {
    enteringComponent?: string;
    source?: string;
    isTimerOn?: boolean;
    rewardText?: string;
  };
  PriceSortDealScreen: { enteringComponent?: string };
  GrovioNewBrandDealScreen: QuestTimer &
    PageMission & {
      enteringComponent?: string;
      title?: string;
      dealType?: string;
      priorityScreen?: string;
      isFrom?: string;
      dealTypes?: string[];
      isDealRecommend?: boolean;
      /** In seconds. */
      timer?: number;
      isBrowsingQuestAvailable?: boolean;
      browsingQuestEnteringComponent?: string;
      visibleSearch?: boolean;
      placeholderType?: string;
      isGrovioSearchMission?: boolean;
    };
  GrovioBrandDealBannerListScreen: {
    data?: {
      enteringComponent?: string;
      /** In minutes. */
      timer?: number;
      isCleared?: boolean;
      reward?: string;
      missionText?: string;
    };
  };
  BrowsingCPCVAdScreen: {
    parsedData?: {
      params?: {
        url?: string;
        /** In seconds. */
        browsingTime?: number;
        rewardType?: string;
        rewardAmount?: number;
        subparam?: string;
      };
    };
  };
  GrovioCPMPurchaseScreen: QuestTimer &
    PageMission & {
      enteringComponent?: string;
      title?: string;
      /** In minutes. */
      questTimer?: number;
      userPurchaseFrequencyType?: string;
      itemInfoList?: { itemId: string; adSetId: string }[];
    };
  GrovioQuestLinkTimeDeal: { enteringComponent?: string; isTimeDealBrowsingMission?: boolean };
  GrovioTimeDealScreenNew: { data?: { enteringComponent?: string; source?: string } };
  GrovioV2TimeDealScreen: PageMission & {
    enteringComponent?: string;
    isTimerOn?: boolean;
    timerMinutes?: number;
    timerText?: string;
    purchaseText?: string;
    upperImage?: string;
    isTimeDealBrowsingMission?: boolean;
  };
  GrovioPurchaseScreen: { grovioRewardType?: string; data?: { placeholderType?: string } };
  GrovioPurchaseScreenNew: {
    data?: RewardPurchaseParams & {
      isFrom?: string;
      /** The top-level category that is selected initially. */
      categoryId?: string | number;
      /** Reward in grams of water. Ignored if `scrollQuestReward` is set. */
      questAmount?: number;
      scrollQuestReward?: string;
      placeholderType?: string;
      isGrovioSearchMission?: boolean;
      from?: string;
      missionId?: string;
    };
  };
  GrovioQuestLinkRecommendItem: { grovioRewardType?: string; enteringComponent?: string };
  GrovioHarvestScreen: {
    /** The product that was grown in the game. */
    itemId?: string;
    enteringComponent?: string;
    groviokey?: string;
    imageUri?: string;
  };
  DailyCheckInCompatibleBrowsingMission: BrowsingMission & {
    rewardType?: string;
    showEnvelopeList?: boolean;
    showBrandDeal?: boolean;
  };
  WempaCompatibleMission: BrowsingMission;
  LokriPurchaseScreen: RewardPurchaseParams;
  DramaPurchaseScreen: RewardPurchaseParams;
  PemziWinnerDealScreen: { commonPurchaseReward?: RewardPurchaseParams };
}
