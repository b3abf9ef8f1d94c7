import { useQuery, useQueryClient } from '@tanstack/react-query';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useMemo, useState } from 'react';
import type { SectionRow } from '../../catalog/catalogRows';
import { CategoryShop } from '../../categories/CategoryShop';
import { DealItemHorizontalList } from '../../deals/time/DealItemHorizontalList';
import { BrowsingMissionTimerHeader } from '../../missions/BrowsingMissionTimerHeader';
import { RewardEnvelopeModal } from '../../missions/RewardEnvelopeModal';
import { tellOfFailedQuest } from '../../missions/tellOfFailedQuest';
import { useScrollCountdown } from '../../missions/useScrollCountdown';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { AB } from '../../stores/experiments/legacyAB';
import { MissionStore } from '../../stores/MissionStore';
import { UserStore } from '../../stores/UserStore';
import { dailyCheckIn } from '../../stores/user/points';
import { inKorea } from '../../text/inKorea';
import { BasicHeader } from '../../ui/BasicHeader';
import { ListHeader } from '../../ui/ListHeader';
import { EnvelopeRow } from './EnvelopeRow';
import {
  GoldEnvelopePurchaseNudgeModal,
  MissionRewardModal,
  PigFoodRewardModal,
} from './MissionRewardModal';

const usualSeconds = 30;
type Shown = 'envelope' | 'goldEnvelope' | 'pigFood' | 'reward';

/** Some users have a second mission every day, the others at the weekend. */
function hasHiddenMission() {
  const toggle = UserStore.toggles.find(({ dailyCheckInCost }) => dailyCheckInCost);
  const isWeekend = [0, 6].includes(inKorea(new Date()).day());
  return isWeekend || AB(UserStore.userInfo._id, 'cost1220', toggle?.abRatio ?? [90]) === 'a';
}

/** What the user has received today. */
const useTodayOfCheckIn = () =>
  useQuery({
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
    staleTime: 0,
  });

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
      if (!isPaidToday) return;
      setIsCompleted(true);
      setShown((already) => already ?? 'goldEnvelope');
    }, [isPaidToday]);

    const openEnvelope = async () => {
      const answer = await BackendApis.processOpenEnvelopeV2(
        dailyCheckIn,
        1,
        `time-attack-mission-${missionType}`,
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

    const opened =
      today?.rewards.filter(
        (reward) => reward.rewardType === 'periodic-bonus-mission' && reward.rewardAmount > 0,
      ).length ?? 0;
    const lastAt = today?.lastEnvelopeAt;
    const headerSections = useMemo(
      () => [
        ...(showEnvelopeList
          ? [
              section(
                'envelopes',
                <EnvelopeRow
                  hiddenMission={isHidden ? { seconds: defaultLeftTime, isCompleted } : undefined}
                  lastAt={lastAt}
                  opened={opened}
                />,
              ),
            ]
          : []),
        ...(showBrandDeal
          ? [section('brandDeals', <BrandDealRow missionType={missionType} />)]
          : []),
      ],
      [
        showEnvelopeList,
        showBrandDeal,
        missionType,
        lastAt,
        opened,
        isHidden,
        isCompleted,
        defaultLeftTime,
      ],
    );

    return (
      <CategoryShop
        {...listProps}
        banner={{ uri: bannerUri, ratio: 100 / 360 }}
        bar={hasMission && !isCompleted && <BrowsingMissionTimerHeader isSponsered />}
        enteringComponent={enteringComponent}
        headerSections={headerSections}
        header={<BasicHeader border fontSize={18} fontWeight="bold" title={missionName} />}
        purchaseRewarded={isPurchaseRewarded}
        screenName={enteringComponent}
      >
        <RewardEnvelopeModal
          close={() => setShown('goldEnvelope')}
          rewardAmountForDisplay={points}
          visible={shown === 'envelope'}
        />
        <GoldEnvelopePurchaseNudgeModal close={hide} visible={shown === 'goldEnvelope'} />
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

function BrandDealRow({ missionType }: { missionType: string }) {
  const navigation = useAppNavigation();
  const isOn = UserStore.toggles.some(({ checkInBrandDeal }) => checkInBrandDeal);
  const { data: items = [] } = useQuery({
    queryKey: ['checkInBrandDeals'],
    queryFn: async () => (await BackendApis.getTimeDealItems('brandDeal', 0, false))?.data ?? [],
    enabled: isOn,
  });
  if (!items.length) return null;
  const enteringComponent = `CheckIn_BrandDeal_from_${missionType}`;
  const openAll = () => {
    BackendApis.recordEventLog(
      'DailyCheckInCompatibleBrowsingMission',
      'entered BrandDealScreen by showAll button',
    );
    navigation.navigate('BrandDealScreen', { enteringComponent });
  };
  return (
    <DealItemHorizontalList
      dealType="brandDeal"
      enteringComponent={enteringComponent}
      isFrom="CheckIn_BrandDealHorizontal"
      isViewable
      items={items}
      ListTitleComponent={() => (
        <ListHeader
          bold
          border={false}
          larger
          moreText="전체보기"
          onPress={openAll}
          title="오늘의 브랜드딜"
        />
      )}
      remainingTimeDisplayed={false}
    />
  );
}
