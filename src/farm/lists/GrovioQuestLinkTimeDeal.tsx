/*
 * Two screens show the same time deal list inside the farm layout; one of them can add a browsing
 * quest. Both check on mount whether the user has a farm. In the quest screen, the entering
 * component decides whether there is a quest, how much water the bar promises and which request
 * claims it. The other screen takes its image and entry point from the route's data and has no
 * bar.
 */
import { useEffect } from 'react';
import { TimeDealScreen } from '../../deals/time/TimeDealScreen';
import { BasicHeaderWithShareButton } from '../../links/BasicHeaderWithShareButton';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { pictureUrls } from '../../ui/pictures/pictureUrls';
import { FarmShopLayout } from '../FarmShopLayout';
import { finishQuest } from '../finishQuest';
import { QuestCountdownBar } from '../QuestCountdownBar';

/**
 * Amount of the normal quest, shared by the bar's text and the claim request. The treasure hunt
 * promises 10g instead, and its request carries no amount.
 */
const water = 30;

/** Shows an alert if the user has no farm, because rewards would be lost. */
function useFarmMissingAlert() {
  useEffect(() => {
    // Asks for the id alone, since the check below needs nothing else from the farm.
    const fieldsProjected = JSON.stringify({ _id: 1 });
    BackendApis.getSpecificOngoingGrovioInfo({ fieldsProjected }).then((response) => {
      // Alerts only on a successful response without an id. A missing response or another status
      // stays silent, because it doesn't prove that the farm is missing.
      if (response?.status === 200 && !response.data?._id) alert('유저 정보 불러오기 실패');
    });
  }, []);
}

/** Time deals for the farming game, with an optional quest. */
export function GrovioQuestLinkTimeDeal() {
  const { enteringComponent, isTimeDealBrowsingMission } =
    useRouteParams('GrovioQuestLinkTimeDeal');
  useFarmMissingAlert();
  const isTreasureHunt = enteringComponent === 'Grovio_SelmuBrowsing';
  // Opening the screen without an entering component means the normal quest, and
  // 'Grovio_SelmuBrowsing' means the treasure hunt. Any other value shows the deals without a
  // quest bar.
  const hasQuest = !enteringComponent || isTreasureHunt;
  return (
    <FarmShopLayout
      bar={
        hasQuest && (
          <QuestCountdownBar
            textAfter={`초간 구경하면 물 ${isTreasureHunt ? 10 : water}g을 받아요`}
            textBefore="타임딜을 "
            claimReward={() =>
              finishQuest(undefined, () =>
                isTreasureHunt
                  ? BackendApis.clearDailyEventQuest({ event: 'selmuV2', questType: 'browsing' })
                  : BackendApis.questCompleteFromTimeDealScreen(water),
              )
            }
          />
        )
      }
      header={
        <BasicHeaderWithShareButton
          border
          shareType="GrovioQuestLinkTimeDeal"
          title="그로비오 타임특가"
        />
      }
      image={isTreasureHunt ? pictureUrls.farmTreasureHunt : pictureUrls.farmTimeDeal}
      isGuarded={enteringComponent !== undefined}
      journeyBlock={enteringComponent}
    >
      <TimeDealScreen
        enteringComponent={enteringComponent}
        isForGame
        isTimeDealBrowsingMission={isTimeDealBrowsingMission}
      />
    </FarmShopLayout>
  );
}

/** Time deals for the farming game, without a quest. */
export function GrovioTimeDealScreenNew() {
  // The default lets the screen open without route data; it then has no image and isn't guarded.
  const { data = {} } = useRouteParams('GrovioTimeDealScreenNew');
  useFarmMissingAlert();
  return (
    <FarmShopLayout
      header={
        <BasicHeaderWithShareButton
          border
          shareType="GrovioQuestLinkTimeDeal"
          title="그로비오 타임특가"
        />
      }
      image={data.source}
      isGuarded={data.enteringComponent !== undefined}
    >
      <TimeDealScreen enteringComponent={data.enteringComponent} isForGame />
    </FarmShopLayout>
  );
}
