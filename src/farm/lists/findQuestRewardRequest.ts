import { toRewardClaimResult } from '../../missions/useRewardClaim';
import { BackendApis } from '../../net/BackendApis';

interface Quest {
  enteringComponent?: string;
  isBrowsingQuestAvailable?: boolean;
  browsingQuestEnteringComponent?: string;
}

/** Claims the daily water with three requests. If one fails, returns its response. */
export async function claimDailyWater() {
  const responses = [
    await BackendApis.grovioUpdatelastUpdatedAt('browsingMissionClearedAt'),
    await BackendApis.grovioGiveReward('browsingMission', 'water', 10),
    await BackendApis.grovioIncreaseSpecificField('browsingMissionClearCount', 1),
  ];
  const failedIndex = responses.findIndex((response) => toRewardClaimResult(response) !== 'paid');
  return responses[Math.max(failedIndex, 0)];
}

/** Returns `undefined` if the params name no quest. */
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
