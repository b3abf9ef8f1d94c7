import { useQuery, useQueryClient } from '@tanstack/react-query';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import type { CatalogProductListHandle } from '../../catalog/CatalogProductList';
import type { SectionRow } from '../../catalog/catalogRows';
import { CategoryShop } from '../../categories/CategoryShop';
import { BrowsingMissionTimerHeader } from '../../missions/BrowsingMissionTimerHeader';
import { RewardEnvelopeModal } from '../../missions/RewardEnvelopeModal';
import { tellOfFailedQuest } from '../../missions/tellOfFailedQuest';
import { useScrollCountdown } from '../../missions/useScrollCountdown';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { AB } from '../../stores/experiments/legacyAB';
import { MissionStore } from '../../stores/MissionStore';
import { countOrdered } from '../../stores/order/buyerFacts';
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

const usualSeconds = 30;
type Shown = 'envelope' | 'goldEnvelope' | 'pigFood' | 'reward';

/** Some users have a second mission every day, the others at the weekend. */
function hasHiddenMission() {
  const toggle = UserStore.toggles.find(({ dailyCheckInCost }) => dailyCheckInCost);
  const isWeekend = [0, 6].includes(inKorea(new Date()).day());
  return isWeekend || AB(UserStore.userInfo._id, 'cost1220', toggle?.abRatio ?? [90]) === 'a';
}

/** What the user has received today. */
function useTodayOfCheckIn() {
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
  const purchases = countOrdered();
  const known = useRef(purchases);
  useEffect(() => {
    // Only the first purchase of a day is rewarded.
    if (known.current !== purchases) refetch();
    known.current = purchases;
  }, [purchases, refetch]);
  return query;
}

const section = (key: string, content: ReactNode): SectionRow => ({
  type: 'SECTION',
  key,
  render: () => content,
});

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
      defaultLeftTime = usualSeconds,
      defaultCategory,
      showEnvelopeList,
      showBrandDeal,
      bannerUri,
    } = useRouteParams('DailyCheckInCompatibleBrowsingMission');
    const enteringComponent = `CheckIn_Browsing_${missionType}`;
    const isForPoints = rewardType === 'point';
    const isHidden = isForPoints && hasHiddenMission();
    const hasMission = !isForPoints || missionType === 'pointBrowsingMission' || isHidden;
    const { data: today } = useTodayOfCheckIn();
    const cache = useQueryClient();
    const [isCompleted, setIsCompleted] = useState(false);
    const [shown, setShown] = useState<Shown>();
    const [points, setPoints] = useState(0);

    const isPaid = (kind: string) =>
      today?.rewards.some((reward) => reward.rewardType === kind && reward.rewardAmount > 0);
    const isPaidToday = isPaid(`time-attack-mission-${missionType}`) ?? false;
    const purchaseReward = `check-in-purchase-reward-from-${enteringComponent}`;
    const isPurchaseRewarded = isForPoints
      ? isPaid(purchaseReward)
      : today?.pigRewards.some(
          (reward) => reward.missionType === purchaseReward && reward.rewardAmount > 0,
        );
    useEffect(() => {
      MissionStore.setBrowsingMissionLeftSeconds(defaultLeftTime);
    }, [defaultLeftTime]);
    useEffect(() => {
      if (!isPaidToday || isCompleted) return;
      setIsCompleted(true);
      setShown('goldEnvelope');
    }, [isPaidToday, isCompleted]);

    const openEnvelope = async () => {
      const answer = await BackendApis.processOpenEnvelopeV2(
        dailyCheckIn,
        1,
        `time-attack-mission-${missionType}`,
        'a',
        [],
        false,
        false,
      );
      if (answer?.status !== 200 || !answer.data) {
        alert('', '인터넷 연결이 불안정하여 정보를 불러오지 못했어요. 다시 시도해주세요.', [
          { text: '확인' },
        ]);
        return;
      }
      setPoints(answer.data.totalReward);
      UserStore.setAccumulatedPoints(answer.data.checkInData.totalCheckInPoints);
      setShown('envelope');
      cache.invalidateQueries({ queryKey: ['checkInToday'] });
    };
    const complete = async () => {
      if (isCompleted) return;
      setIsCompleted(true);
      if (isForPoints) return openEnvelope();
      const answer = await BackendApis.gainFood(missionType, rewardAmount, rewardType);
      if (answer?.status !== 200) return tellOfFailedQuest();
      setShown(rewardType === 'food' ? 'pigFood' : 'reward');
    };
    const { listProps } = useScrollCountdown({ onComplete: hasMission ? complete : undefined });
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
    const hasBrandDeals = UserStore.toggles.some(({ checkInBrandDeal }) => checkInBrandDeal);
    const headerSections = useMemo(
      () => [
        ...(showEnvelopeList
          ? [
              section(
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
              section(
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
        bar={hasMission && !isCompleted && <BrowsingMissionTimerHeader isSponsered />}
        enteringComponent={enteringComponent}
        headerSections={headerSections}
        header={<BasicHeader border title={missionName} />}
        initialCategoryId={defaultCategory}
        purchaseRewarded={isPurchaseRewarded}
        ref={list}
        renderTab={(tab) => <MissionTab {...tab} />}
        screenName={enteringComponent}
      >
        <RewardEnvelopeModal
          close={() => setShown('goldEnvelope')}
          rewardAmountForDisplay={points}
          visible={shown === 'envelope'}
        />
        <GoldEnvelopePurchaseNudgeModal
          close={() => {
            hide();
            scrollToDailyMainDisplay();
          }}
          visible={shown === 'goldEnvelope'}
        />
        <PigFoodRewardModal
          close={hide}
          rewardAmount={rewardAmount}
          visible={shown === 'pigFood'}
        />
        <MissionRewardModal
          close={hide}
          rewardAmount={rewardAmount}
          rewardTypeKor={rewardTypeKor}
          unit={unit}
          visible={shown === 'reward'}
        />
      </CategoryShop>
    );
  },
);
