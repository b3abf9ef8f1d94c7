/** What the farming game's pages write of the list that they open. */
interface FarmList {
  title?: string;
  /** The address of a picture, and its height by its width. */
  image?: string;
  ratio?: number;
  /** What is bought here is credited from this text. */
  enteringComponent?: string;
  /** Where in the game the user came from. */
  enteringLocation?: string;
}

/** A mission of the game's newer page, which waits below the screen for its end. */
interface PageMission {
  referenceId?: string;
}

/** Of a countdown that runs while the list moves or by itself. */
interface QuestTimer {
  enabledScrollTimer?: boolean;
  enabledIntervalTimer?: boolean;
  /** Milliseconds. */
  scrollTimerStopDelay?: number;
  buyingReward?: string;
  scrollQuestReward?: string;
}

/** A list above which the page of a service has its own banner, words and deadline. */
export interface RewardPurchaseParams {
  title?: string;
  text?: string;
  /** The address of the banner. */
  source?: string;
  enteringComponent?: string;
  isTimerOn?: boolean;
  /** When the mission ends. */
  timeStamp?: string | number;
  timerText?: string;
  rewardText?: string;
}

interface BrowsingMission {
  missionType?: string;
  missionName?: string;
  /** The reward's name and its unit, for the congratulation. */
  rewardTypeKor?: string;
  unit?: string;
  rewardAmount?: number;
  /** Seconds. */
  defaultLeftTime?: number;
  /** The large category that is open at first; "total" stands for all. */
  defaultCategory?: string | number;
  bannerUri?: string;
}

/** How somebody came to the farming game. A link can bring most of it. */
interface FarmEntry {
  /** The user has a farm. */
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
  // Of whoever has just signed in on the way here.
  loginMethod?: string;
  origin?: string;
}

/** The routes that pages of the farming game and of the mini-services open. */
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
      /** Minutes. */
      questTimer?: number;
      isSellerFarmRewardEnhanceTester?: boolean;
      isTimerOff?: boolean;
      rewardText?: string;
    };
  GrovioAdPurchaseScreen: FarmList & {
    itemIds?: string[];
    isTimerOn?: boolean;
    /** Minutes. */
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
      /** Seconds. */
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
      /** Minutes. */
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
        /** Seconds. */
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
      /** Minutes. */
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
      /** The large category that is open at first. */
      categoryId?: string | number;
      /** Grams of water, if `scrollQuestReward` does not say it in words. */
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
    /** The product that stands for the crop. */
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
