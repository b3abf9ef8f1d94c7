/*
 * Shows time deals for a mission whose texts, duration and image come from the route. A mission
 * with a timer and a reference id gets a countdown that claims the reward for that id; otherwise
 * the bar just says that a purchase is rewarded.
 */
import { TimeDealScreen } from '../../deals/time/TimeDealScreen';
import { BasicHeaderWithShareButton } from '../../links/BasicHeaderWithShareButton';
import { MissionBar } from '../../missions/MissionBar';
import { useRouteParams } from '../../navigation/useRouteParams';
import { FarmShopLayout } from '../FarmShopLayout';
import { finishQuest } from '../finishQuest';
import { QuestCountdownBar } from '../QuestCountdownBar';

/** The list of time deals for a mission of the farming game (`GrovioMainV2`). */
export function GrovioV2TimeDealScreen() {
  const {
    enteringComponent,
    isTimerOn,
    timerMinutes = 0.5,
    timerText = '초간 구경하면 보상을 받아요',
    purchaseText = '물건을 구매하면 보상을 받아요',
    upperImage,
    referenceId,
    isTimeDealBrowsingMission,
  } = useRouteParams('GrovioV2TimeDealScreen');
  // Both conditions are needed: without a reference id the claim couldn't name its mission, so the
  // purchase text appears even if the timer is on. The default of 0.5 minutes makes a countdown of
  // 30 seconds.
  return (
    <FarmShopLayout
      bar={
        isTimerOn && referenceId ? (
          <QuestCountdownBar
            textAfter={timerText}
            textBefore="타임특가를 "
            minutes={timerMinutes}
            claimReward={() => finishQuest(referenceId)}
          />
        ) : (
          <MissionBar textBefore={purchaseText} />
        )
      }
      header={
        <BasicHeaderWithShareButton border shareType="GrovioTimeDeal" title="그로비오 타임특가" />
      }
      image={upperImage}
      journeyBlock={enteringComponent}
      ratio={100 / 390}
    >
      <TimeDealScreen
        enteringComponent={enteringComponent}
        isForGame
        isTimeDealBrowsingMission={isTimeDealBrowsingMission}
      />
    </FarmShopLayout>
  );
}
