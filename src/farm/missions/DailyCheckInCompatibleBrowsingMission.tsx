import { useQuery, useQueryClient } from '@tanstack/react-query';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import type { CatalogProductListHandle } from '../../catalog/CatalogProductList';
import { createSectionRow } from '../../catalog/catalogRows';
import { ServiceShop } from '../../categories/ServiceShop';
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
import { countOrdersEverPaid } from '../../stores/order/purchaseEligibility';
import { serverNow } from '../../stores/serverClock';
import { UserStore } from '../../stores/UserStore';
import { checkInProgramId } from '../../stores/user/points';
import { toKoreanTime } from '../../text/toKoreanTime';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { useServerDay } from '../../ui/timers/useServerTime';
import { BrandDealsOfToday } from '../BrandDealsOfToday';
import { EnvelopeRow } from './EnvelopeRow';
import { MissionCategoryTab } from './MissionCategoryTab';
import {
  GoldEnvelopePurchaseNudgeModal,
  MissionRewardModal,
  PigFoodRewardModal,
} from './MissionRewardModal';

const defaultSeconds = 30;
type OpenModal = 'envelope' | 'goldEnvelope' | 'pigFood' | 'reward';

const showEnvelopeFailure = () =>
  alert('', '인터넷 연결이 불안정하여 정보를 불러오지 못했어요. 다시 시도해주세요.');

/** The hidden mission (히든 미션) is an extra reward for browsing. Some users get it every day, others only at weekends. */
function hasHiddenMission() {
  const toggle = UserStore.toggles.find(({ dailyCheckInCost }) => dailyCheckInCost);
  const isWeekend = [0, 6].includes(toKoreanTime(serverNow()).day());
  return isWeekend || AB(UserStore.userInfo._id, 'cost1220', toggle?.abRatio ?? [90]) === 'a';
}

function useTodaysRewards() {
  const query = useQuery({
    queryKey: ['checkInToday', UserStore.userInfo._id, useServerDay()],
    queryFn: async () => {
      const record = await BackendApis.getCheckIn(checkInProgramId);
      const today = await BackendApis.getTodayRewards();
      const pig = await BackendApis.getPigRewardHistory();
      return {
        lastEnvelopeAt: record?.data?.[0]?.periodicBonusMissionLastClickedAt,
        rewards: today?.result?.dailyCheckInRewardHistory ?? [],
        pigRewards: pig?.data ?? [],
      };
    },
    // Not cached, because yesterday's rewards would make today's mission look completed.
    gcTime: 0,
  });
  const { refetch } = query;
  const purchases = countOrdersEverPaid();
  const previousPurchases = useRef(purchases);
  useEffect(() => {
    // Checks after a purchase whether today's purchase reward has been paid.
    if (previousPurchases.current !== purchases) refetch();
    previousPurchases.current = purchases;
  }, [purchases, refetch]);
  return query;
}

/** Mission of the daily check-in: browse products for a reward. */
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
    const [openModal, setOpenModal] = useState<OpenModal>();
    const [earnedAmount, setEarnedAmount] = useState(0);

    const hasReward = (kind: string) =>
      today?.rewards.some((reward) => reward.rewardType === kind && reward.rewardAmount > 0);
    const hasPigReward = (kind: string) =>
      today?.pigRewards.some((reward) => reward.missionType === kind && reward.rewardAmount > 0);
    const envelope = `time-attack-mission-${missionType}`;
    const isPaidToday = (isForPoints ? hasReward(envelope) : hasPigReward(missionType)) ?? false;
    const purchaseReward = `check-in-purchase-reward-from-${enteringComponent}`;
    const isPurchaseRewarded = (isForPoints ? hasReward : hasPigReward)(purchaseReward);

    const openEnvelope = async (): Promise<RewardClaimResult> => {
      const response = await BackendApis.processOpenEnvelopeV2(
        checkInProgramId,
        1,
        envelope,
        'a',
        [],
        false,
        false,
      );
      if (!response?.data) return 'failed';
      const { totalReward } = response.data;
      UserStore.loadAccumulatedPoints();
      if (!totalReward) return 'already';
      setEarnedAmount(totalReward);
      setOpenModal('envelope');
      return toRewardClaimResult(response);
    };
    const gainFood = async (): Promise<RewardClaimResult> => {
      const response = await BackendApis.gainFood(missionType, rewardAmount, rewardType);
      const claimStatus = toRewardClaimResult(response);
      if (claimStatus !== 'paid') return claimStatus;
      setEarnedAmount(response?.data?.rewardAmount ?? rewardAmount);
      setOpenModal(rewardType === 'food' ? 'pigFood' : 'reward');
      return claimStatus;
    };
    const { status: claimStatus = isPaidToday ? 'already' : undefined, claim } = useRewardClaim(
      async () => {
        const outcome = await (isForPoints ? openEnvelope() : gainFood());
        cache.invalidateQueries({ queryKey: ['checkInToday'] });
        return outcome;
      },
      isForPoints ? showEnvelopeFailure : undefined,
    );
    const isCompleted = claimStatus !== undefined;
    useEffect(() => {
      MissionStore.setBrowsingMissionLeftSeconds(defaultLeftTime);
    }, [defaultLeftTime]);
    useEffect(() => {
      if (isForPoints && claimStatus === 'already') setOpenModal('goldEnvelope');
    }, [isForPoints, claimStatus]);
    const { listProps } = useScrollCountdown({
      onComplete: hasMission && !isCompleted ? claim : undefined,
    });
    const closeModal = () => setOpenModal(undefined);
    const list = useRef<CatalogProductListHandle>(null);
    const scrollToDailyMainDisplay = useCallback(
      () => list.current?.scrollToOffset({ offset: 0, animated: true }),
      [],
    );

    const openedCount =
      today?.rewards.filter(
        (reward) => reward.rewardType === 'periodic-bonus-mission' && reward.rewardAmount > 0,
      ).length ?? 0;
    const lastOpenedAt = today?.lastEnvelopeAt;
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
                  lastOpenedAt={lastOpenedAt}
                  openedCount={openedCount}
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
        lastOpenedAt,
        openedCount,
        isHidden,
        isCompleted,
        defaultLeftTime,
        scrollToDailyMainDisplay,
      ],
    );

    return (
      <ServiceShop
        {...listProps}
        banner={{ uri: bannerUri, ratio: 100 / 360 }}
        bar={
          hasMission && (
            <BrowsingMissionTimerHeader isSponsered quest={{ status: claimStatus, claim }} />
          )
        }
        enteringComponent={enteringComponent}
        headerSections={headerSections}
        header={<BasicHeader border title={missionName} />}
        initialCategoryId={defaultCategory}
        purchaseRewarded={isPurchaseRewarded}
        ref={list}
        renderTab={(tab) => <MissionCategoryTab {...tab} />}
        // Logs the first product as row 4, even if some sections above it are hidden.
        rowsAbove={4 - headerSections.length}
        screenName={enteringComponent}
      >
        <RewardEnvelopeModal
          close={() => setOpenModal('goldEnvelope')}
          rewardAmountForDisplay={earnedAmount}
          visible={openModal === 'envelope'}
        />
        <GoldEnvelopePurchaseNudgeModal
          close={() => {
            closeModal();
            scrollToDailyMainDisplay();
          }}
          visible={openModal === 'goldEnvelope'}
        />
        <PigFoodRewardModal
          close={closeModal}
          rewardAmount={earnedAmount}
          visible={openModal === 'pigFood'}
        />
        <MissionRewardModal
          close={closeModal}
          rewardAmount={earnedAmount}
          rewardTypeKor={rewardTypeKor}
          unit={unit}
          visible={openModal === 'reward'}
        />
      </ServiceShop>
    );
  },
);
