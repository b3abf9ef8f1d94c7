import { toRewardClaimResult } from '../../missions/useRewardClaim';
import { BackendApis } from '../../net/BackendApis';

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

interface Quest {
  enteringComponent?: string;
  isBrowsingQuestAvailable?: boolean;
  browsingQuestEnteringComponent?: string;
}

/** The three steps that book the water of the day. */
export async function claimDailyWater() {
  const responses = [
    await BackendApis.grovioUpdatelastUpdatedAt('browsingMissionClearedAt'),
    await BackendApis.grovioGiveReward('browsingMission', 'water', 10),
    await BackendApis.grovioIncreaseSpecificField('browsingMissionClearCount', 1),
  ];
  return responses.find((response) => toRewardClaimResult(response) !== 'paid') ?? responses[0];
}

/** How the backend hears of the finished quest; nothing for a list without one. */
export function findQuestRewardRequest({
  enteringComponent,
  isBrowsingQuestAvailable,
  browsingQuestEnteringComponent,
}: Quest) {
  if (isBrowsingQuestAvailable && browsingQuestEnteringComponent)
    return () =>
      BackendApis.grovioAdBrowsingComplete(
        browsingQuestEnteringComponent,
        undefined,
        undefined,
        undefined,
      );
  switch (enteringComponent) {
    case 'Grovio_FertilizerBrwosingQuest':
      return () => BackendApis.questCompleteFromRecommendItem(1);
    case 'Grovio_SelmuBrowsing':
      return () => BackendApis.clearDailyEventQuest({ event: 'selmuV2', questType: 'browsing' });
    case 'Grovio_grovioBrandDealScreenBrowsingQuest':
      return () => BackendApis.questCompleteFromBrandDealBrowsingAdItem();
    case 'Grovio_DailyPurchaseWaterRewardScreen':
      return claimDailyWater;
    case 'Grovio_newYear2025':
      return () => BackendApis.clearGrovioDealEvent({ questType: 'browsing' });
  }
}
