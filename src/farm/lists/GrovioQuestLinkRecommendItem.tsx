/*
 * Runs a quest in which scrolling through a product list for a minute earns fertilizer. On mount
 * the screen puts the quest's seconds into the shared mission store, the scroll countdown calls
 * the claim when it completes, and the quest bar shows the state of both. The entry point from the
 * route and the rewarded component are kept apart, since they go to different props of the shop.
 */
import { useEffect } from 'react';
import { ServiceShop } from '../../categories/ServiceShop';
import { useRewardClaim } from '../../missions/useRewardClaim';
import { useScrollCountdown } from '../../missions/useScrollCountdown';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { useSetJourneyBlock } from '../../stores/item/useSetJourneyBlock';
import { MissionStore } from '../../stores/MissionStore';
import { showToast } from '../../stores/user/toast';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { finishQuest } from '../finishQuest';
import { ScrollQuestBar } from '../ScrollQuestBar';
import { farmRewardPrograms } from './farmRewardPrograms';

const screenName = 'GrovioPurchaseScreen';
const questSeconds = 60;
/**
 * Used for both the request and the bar's text, so the promised amount and the requested one stay
 * equal.
 */
const fertilizers = 1;

/** Quest of the farming game: a minute of scrolling through recommended products earns fertilizer. */
export function GrovioQuestLinkRecommendItem() {
  const { grovioRewardType = 'basic', enteringComponent } = useRouteParams(
    'GrovioQuestLinkRecommendItem',
  );
  useSetJourneyBlock(enteringComponent ?? null);
  // The empty dependency list sets the 60 seconds once per mount. Later renders leave the store
  // alone, and opening the screen again starts a full minute.
  useEffect(() => MissionStore.setBrowsingMissionLeftSeconds(questSeconds), []);
  const quest = useRewardClaim(() =>
    finishQuest(undefined, () => BackendApis.questCompleteFromRecommendItem(fertilizers)),
  );
  const { isScrolling, listProps } = useScrollCountdown({
    onComplete: quest.claim,
    onBonus: () => showToast('-2초', 1000),
  });
  // 'recommend' has its own component name here; other types are looked up in the program table.
  // If the lookup finds nothing, the shop falls back to the entry point from the route.
  const rewarded =
    grovioRewardType === 'recommend'
      ? 'Grovio_recommendItemScreen'
      : farmRewardPrograms[grovioRewardType]?.enteringComponent;
  return (
    <ServiceShop
      {...listProps}
      bar={
        <ScrollQuestBar
          isScrolling={isScrolling}
          quest={quest}
          reward={`고급비료 ${fertilizers}개`}
        />
      }
      enteringComponent={rewarded ?? enteringComponent}
      header={<BasicHeader border title="그로비오" />}
      isFrom={enteringComponent ?? screenName}
      queryVariables={{ enteringComponent, initialComponent: enteringComponent }}
      rowsAbove={0}
      screenName={screenName}
    />
  );
}
