import { useQuery, useQueryClient } from '@tanstack/react-query';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import type { CatalogProductListHandle } from '../../catalog/CatalogProductList';
import { createSectionRow } from '../../catalog/catalogRows';
import { CategoryShop } from '../../categories/CategoryShop';
import { BrowsingMissionTimerHeader } from '../../missions/BrowsingMissionTimerHeader';
import { RewardEnvelopeModal } from '../../missions/RewardEnvelopeModal';
import {
  type RewardClaimResult,
  toRewardClaimResult,
  useRewardClaim,
} from '../../missions/useRewardClaim';
import { useScrollCountdown } from '../../missions/useScrollCountdown';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { hasToggle } from '../../stores/experiments/hasToggle';
import { AB } from '../../stores/experiments/legacyAB';
import { MissionStore } from '../../stores/MissionStore';
import { countPaidOrders } from '../../stores/order/purchaseEligibility';
import { serverNow } from '../../stores/serverClock';
import { UserStore } from '../../stores/UserStore';
import { dailyCheckIn } from '../../stores/user/points';
import { inKorea } from '../../text/inKorea';
import { BasicHeader } from '../../ui/BasicHeader';
import { BrandDealsOfToday } from '../BrandDealsOfToday';
import { EnvelopeRow } from './EnvelopeRow';
import {
  GoldEnvelopePurchaseNudgeModal,
  MissionRewardModal,
  PigFoodRewardModal,
} from './MissionRewardModal';
import { MissionTab } from './MissionTab';

const defaultSeconds = 30;
type Shown = 'envelope' | 'goldEnvelope' | 'pigFood' | 'reward';

const showEnvelopeFailure = () =>
  alert('', '인터넷 연결이 불안정하여 정보를 불러오지 못했어요. 다시 시도해주세요.');

/** Some users have a second mission every day, the others at the weekend. */
function hasHiddenMission() {
  const toggle = UserStore.toggles.find(({ dailyCheckInCost }) => dailyCheckInCost);
  const isWeekend = [0, 6].includes(inKorea(serverNow()).day());
  return isWeekend || AB(UserStore.userInfo._id, 'cost1220', toggle?.abRatio ?? [90]) === 'a';
}

/** What the user has received today. */
function useTodaysRewards() {
  const query = useQuery({
    queryKey: ['checkInToday', UserStore.userInfo._id],
    queryFn: async () => {
      const record = await BackendApis.getCheckIn(dailyCheckIn);
      const today = await BackendApis.getTodayRewards();
      const pig = await BackendApis.getPigRewardHistory();
      return {
        lastEnvelopeAt: record?.data?.[0]?.periodicBonusMissionLastClickedAt,
        rewards: today?.result?.dailyCheckInRewardHistory ?? [],
        pigRewards: pig?.data ?? [],
      };
    },
    // What was paid yesterday would end the mission of today.
    gcTime: 0,
  });
  const { refetch } = query;
  const purchases = countPaidOrders();
  const known = useRef(purchases);
  useEffect(() => {
    // Only the first purchase of a day is rewarded.
    if (known.current !== purchases) refetch();
    known.current = purchases;
  }, [purchases, refetch]);
  return query;
}

/** The daily check-in pays for looking at products, and again for buying one. */
export const DailyCheckInCompatibleBrowsingMission = observer(
  function DailyCheckInCompatibleBrowsingMission() {
    const {
      missionType = '',
      missionName,
      rewardType = '',
      rewardTypeKor,
      unit,
      rewardAmount = 0,
      defaultLeftTime = defaultSeconds,
      defaultCategory,
      showEnvelopeList,
      showBrandDeal,
      bannerUri,
    } = useRouteParams('DailyCheckInCompatibleBrowsingMission');
    const enteringComponent = `CheckIn_Browsing_${missionType}`;
    const isForPoints = rewardType === 'point';
    const isHidden = isForPoints && hasHiddenMission();
    const hasMission = !isForPoints || missionType === 'pointBrowsingMission' || isHidden;
    const { data: today } = useTodaysRewards();
    const cache = useQueryClient();
    const [shown, setShown] = useState<Shown>();
    const [earned, setEarned] = useState(0);

    const isPaid = (kind: string) =>
      today?.rewards.some((reward) => reward.rewardType === kind && reward.rewardAmount > 0);
    const isFed = (kind: string) =>
      today?.pigRewards.some((reward) => reward.missionType === kind && reward.rewardAmount > 0);
    const envelope = `time-attack-mission-${missionType}`;
    const isPaidToday = (isForPoints ? isPaid(envelope) : isFed(missionType)) ?? false;
    const purchaseReward = `check-in-purchase-reward-from-${enteringComponent}`;
    const isPurchaseRewarded = (isForPoints ? isPaid : isFed)(purchaseReward);

    const openEnvelope = async (): Promise<RewardClaimResult> => {
      const answer = await BackendApis.processOpenEnvelopeV2(
        dailyCheckIn,
        1,
        envelope,
        'a',
        [],
        false,
        false,
      );
      if (!answer?.data) return 'failed';
      const { totalReward } = answer.data;
      UserStore.loadAccumulatedPoints();
      if (!totalReward) return 'already';
      setEarned(totalReward);
      setShown('envelope');
      return toRewardClaimResult(answer);
    };
    const gainFood = async (): Promise<RewardClaimResult> => {
      const answer = await BackendApis.gainFood(missionType, rewardAmount, rewardType);
      const booking = toRewardClaimResult(answer);
      if (booking !== 'paid') return booking;
      setEarned(answer?.data?.rewardAmount ?? rewardAmount);
      setShown(rewardType === 'food' ? 'pigFood' : 'reward');
      return booking;
    };
    const { booking = isPaidToday ? 'already' : undefined, book } = useRewardClaim(
      async () => {
        const outcome = await (isForPoints ? openEnvelope() : gainFood());
        cache.invalidateQueries({ queryKey: ['checkInToday'] });
        return outcome;
      },
      isForPoints ? showEnvelopeFailure : undefined,
    );
    const isCompleted = booking !== undefined;
    useEffect(() => {
      MissionStore.setBrowsingMissionLeftSeconds(defaultLeftTime);
    }, [defaultLeftTime]);
    useEffect(() => {
      if (isForPoints && booking === 'already') setShown('goldEnvelope');
    }, [isForPoints, booking]);
    const { listProps } = useScrollCountdown({
      onComplete: hasMission && !isCompleted ? book : undefined,
    });
    const hide = () => setShown(undefined);
    const list = useRef<CatalogProductListHandle>(null);
    const scrollToDailyMainDisplay = useCallback(
      () => list.current?.scrollToOffset({ offset: 0, animated: true }),
      [],
    );

    const opened =
      today?.rewards.filter(
        (reward) => reward.rewardType === 'periodic-bonus-mission' && reward.rewardAmount > 0,
      ).length ?? 0;
    const lastAt = today?.lastEnvelopeAt;
    const hasBrandDeals = hasToggle('checkInBrandDeal');
    const headerSections = useMemo(
      () => [
        ...(showEnvelopeList
          ? [
              createSectionRow(
                'envelopes',
                <EnvelopeRow
                  hiddenMission={
                    isHidden
                      ? {
                          seconds: defaultLeftTime,
                          isCompleted,
                          onPress: scrollToDailyMainDisplay,
                        }
                      : undefined
                  }
                  lastAt={lastAt}
                  opened={opened}
                />,
              ),
            ]
          : []),
        ...(showBrandDeal && hasBrandDeals
          ? [
              createSectionRow(
                'brandDeals',
                <BrandDealsOfToday
                  enteringComponent={`CheckIn_BrandDeal_from_${missionType}`}
                  isFrom="CheckIn_BrandDealHorizontal"
                  moreText="전체보기"
                  onPressMore={() =>
                    BackendApis.recordEventLog(
                      'DailyCheckInCompatibleBrowsingMission',
                      'entered BrandDealScreen by showAll button',
                    )
                  }
                />,
              ),
            ]
          : []),
      ],
      [
        showEnvelopeList,
        showBrandDeal,
        hasBrandDeals,
        missionType,
        lastAt,
        opened,
        isHidden,
        isCompleted,
        defaultLeftTime,
        scrollToDailyMainDisplay,
      ],
    );

    return (
      <CategoryShop
        {...listProps}
        banner={{ uri: bannerUri, ratio: 100 / 360 }}
        bar={hasMission && <BrowsingMissionTimerHeader isSponsered quest={{ booking, book }} />}
        enteringComponent={enteringComponent}
        headerSections={headerSections}
        header={<BasicHeader border title={missionName} />}
        initialCategoryId={defaultCategory}
        purchaseRewarded={isPurchaseRewarded}
        ref={list}
        renderTab={(tab) => <MissionTab {...tab} />}
        // Together four, whatever of them there is.
        rowsAbove={4 - headerSections.length}
        screenName={enteringComponent}
      >
        <RewardEnvelopeModal
          close={() => setShown('goldEnvelope')}
          rewardAmountForDisplay={earned}
          visible={shown === 'envelope'}
        />
        <GoldEnvelopePurchaseNudgeModal
          close={() => {
            hide();
            scrollToDailyMainDisplay();
          }}
          visible={shown === 'goldEnvelope'}
        />
        <PigFoodRewardModal close={hide} rewardAmount={earned} visible={shown === 'pigFood'} />
        <MissionRewardModal
          close={hide}
          rewardAmount={earned}
          rewardTypeKor={rewardTypeKor}
          unit={unit}
          visible={shown === 'reward'}
        />
      </CategoryShop>
    );
  },
);
