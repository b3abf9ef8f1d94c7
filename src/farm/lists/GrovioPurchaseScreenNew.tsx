import { useState } from 'react';
import { CategoryShop } from '../../categories/CategoryShop';
import { appBridge } from '../../hosts/appBridge/appBridge';
import { GrovioPurchaseRewardIndicateButton } from '../../missions/GrovioPurchaseRewardIndicateButton';
import { MissionBar } from '../../missions/MissionBar';
import { tellOfFailedQuest } from '../../missions/tellOfFailedQuest';
import { useSecondsUntil } from '../../missions/useDeadlineCountdown';
import { usePreventGrovioAbusing } from '../../missions/usePreventGrovioAbusing';
import { useScrollCountdown } from '../../missions/useScrollCountdown';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { useJourneyBlock } from '../../stores/item/useJourneyBlock';
import { showToast } from '../../stores/user/toast';
import { BasicHeader } from '../../ui/BasicHeader';
import { ScrollQuestText } from '../ScrollQuestText';
import { bookDailyWater } from './brandDealEntries';

const isPaid = (answer: { status?: number } | undefined) => answer?.status === 200;

interface Mission {
  enteringComponent?: string;
  isTimerOn?: boolean;
  from?: string;
  missionId?: string;
}

/** Whether every reward of the finished mission was booked. */
async function bookMission({ enteringComponent, isTimerOn, from, missionId }: Mission) {
  const booked: boolean[] = [];
  if (enteringComponent === 'Grovio_DailyPurchaseWaterRewardScreen')
    booked.push(isPaid(await bookDailyWater()));
  if (enteringComponent === 'Grovio_personalizedShop' && isTimerOn)
    booked.push(
      isPaid(await BackendApis.grovioGiveReward('personalizedShop', 'water', 10)),
      isPaid(await BackendApis.clearedPersonalizedShopBrowsing()),
    );
  if (from === 'grovioV2' && missionId) {
    const mission = { referenceId: missionId, source: 'MISSION' } as const;
    const answer = await BackendApis.patchGrovioV2MissionComplete(mission);
    appBridge.setMissionCompleteData({ ...answer, missionId });
    booked.push(answer !== undefined);
  }
  return !booked.includes(false);
}

/** The general shop of the farming game, with a mission that counts while the user scrolls. */
export function GrovioPurchaseScreenNew() {
  const { data = {} } = useRouteParams('GrovioPurchaseScreenNew');
  const { enteringComponent, isTimerOn, timeStamp, questAmount, scrollQuestReward } = data;
  usePreventGrovioAbusing(true);
  useJourneyBlock(enteringComponent ?? null);
  useSecondsUntil(timeStamp);
  const [isBooked, setIsBooked] = useState<boolean>();
  const { isScrolling, listProps } = useScrollCountdown({
    onComplete: async () => {
      const hasPaid = await bookMission(data);
      setIsBooked(hasPaid);
      if (!hasPaid) tellOfFailedQuest();
    },
    onBonus: () => showToast('-2초', 1000),
  });
  const isShop = enteringComponent !== 'Grovio_weeklyBingoPurchase';
  return (
    <CategoryShop
      {...listProps}
      banner={{ uri: data.source, isSponsored: true }}
      bar={
        // Without an end nothing can be earned by looking.
        isTimerOn && timeStamp ? (
          <ScrollQuestText
            isBooked={isBooked}
            isScrolling={isScrolling}
            reward={scrollQuestReward ?? `물 ${questAmount ?? 0}g`}
          />
        ) : (
          data.rewardText && <MissionBar before={data.rewardText} />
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
    </CategoryShop>
  );
}
