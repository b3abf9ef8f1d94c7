/*
 * Shows a shop whose content comes from the route's data, and pays out a mission once the user has
 * scrolled long enough. The entry point and mission decide which claims apply; the scroll
 * countdown runs them through the reward claim hook, and the quest bar shows the progress and the
 * result. Without a timer, a start time or a claim, the bar shows the reward text instead, if
 * there is one.
 */
import { ServiceShop } from '../../categories/ServiceShop';
import { GrovioPurchaseRewardIndicateButton } from '../../missions/GrovioPurchaseRewardIndicateButton';
import { MissionBar } from '../../missions/MissionBar';
import { useSetMissionSecondsLeft } from '../../missions/useDeadlineCountdown';
import { usePreventGrovioAbusing } from '../../missions/usePreventGrovioAbusing';
import {
  type RewardClaimResult,
  toRewardClaimResult,
  useRewardClaim,
} from '../../missions/useRewardClaim';
import { useScrollCountdown } from '../../missions/useScrollCountdown';
import { entryPointOf } from '../../navigation/entryPoint';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { useSetJourneyBlock } from '../../stores/item/useSetJourneyBlock';
import { showToast } from '../../stores/user/toast';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { claimMissionReward } from '../finishQuest';
import { ScrollQuestBar } from '../ScrollQuestBar';
import { claimDailyWater } from './findQuestRewardRequest';

interface Mission {
  enteringComponent?: string;
  isTimerOn?: boolean;
  from?: string;
  missionId?: string;
}

/**
 * Builds the claims without sending them; the requests start when the returned functions are
 * called. The conditions are independent, so several can apply: 'Grovio_personalizedShop' with the
 * timer on, from 'grovioV2' and with a mission id, gives three claims, in the order water,
 * browsing cleared, mission reward.
 */
function getRewardClaims({ enteringComponent, isTimerOn, from, missionId }: Mission) {
  const claims: (() => Promise<RewardClaimResult>)[] = [];
  if (enteringComponent === 'Grovio_DailyPurchaseWaterRewardScreen')
    claims.push(async () => toRewardClaimResult(await claimDailyWater()));
  if (enteringComponent === 'Grovio_personalizedShop' && isTimerOn)
    claims.push(
      async () =>
        toRewardClaimResult(await BackendApis.grovioGiveReward('personalizedShop', 'water', 10)),
      async () => toRewardClaimResult(await BackendApis.clearedPersonalizedShopBrowsing()),
    );
  if (from === 'grovioV2' && missionId) claims.push(() => claimMissionReward(missionId));
  return claims;
}

/** General shop of the farming game, with an optional mission. */
export function GrovioPurchaseScreenNew() {
  const { data = {} } = useRouteParams('GrovioPurchaseScreenNew');
  const { enteringComponent, isTimerOn, timeStamp, questAmount, scrollQuestReward } = data;
  usePreventGrovioAbusing(true);
  useSetJourneyBlock(enteringComponent ?? null);
  useSetMissionSecondsLeft(timeStamp);
  const claims = getRewardClaims(data);
  // Runs the claims one after another, so each request starts after the previous one has finished.
  // A 'failed' result doesn't stop the later claims, but a rejected promise does.
  const quest = useRewardClaim(async () => {
    const results: RewardClaimResult[] = [];
    for (const claim of claims) results.push(await claim());
    // Reduces the results to one, with the order of this list as the priority: 'paid' and
    // 'already' give 'paid', while 'paid' and 'failed' give 'failed'. With neither of the two, or
    // with no results, it is 'already'.
    return (['failed', 'paid'] as const).find((each) => results.includes(each)) ?? 'already';
  });
  const { isScrolling, listProps } = useScrollCountdown({
    onComplete: quest.claim,
    onBonus: () => showToast('-2초', 1000),
  });
  // Entry points of the 'bingo' list get neither categories nor search parameters.
  const isShop = entryPointOf(enteringComponent).list !== 'bingo';
  // The length test matters: without a claim, a finished countdown would have nothing to pay. The
  // list props come first, so the explicit props below win if names collide.
  return (
    <ServiceShop
      {...listProps}
      banner={{ uri: data.source, isSponsored: true }}
      bar={
        isTimerOn && timeStamp && claims.length ? (
          <ScrollQuestBar
            isScrolling={isScrolling}
            quest={quest}
            reward={scrollQuestReward ?? `물 ${questAmount ?? 0}g`}
          />
        ) : (
          data.rewardText && <MissionBar textBefore={data.rewardText} />
        )
      }
      enteringComponent={enteringComponent}
      hasCategories={isShop}
      header={<BasicHeader border title={data.text} />}
      initialCategoryId={data.categoryId}
      isFrom={data.isFrom ? `${enteringComponent ?? ''}#${data.isFrom}` : undefined}
      placeholderType={data.placeholderType ?? 'grovioDefault'}
      queryVariables={{ initialComponent: enteringComponent }}
      screenName="GrovioPurchaseScreen"
      searchParams={
        isShop
          ? {
              grovioEnteringComponent: enteringComponent,
              isGrovioSearchMission: data.isGrovioSearchMission,
            }
          : undefined
      }
    >
      <GrovioPurchaseRewardIndicateButton />
    </ServiceShop>
  );
}
