/*
 * Shows advertised products under a quest timer and claims the reward when the time ends. The grid
 * forwards its scroll events to the timer header through a ref, which lets the header follow the
 * user's scrolling. Ad impressions are tracked alongside, and their count is sent with the claim.
 */
import { useRef } from 'react';
import { ProductGrid } from '../../catalog/legacy/ProductGrid';
import {
  BrowsingQuestTimerHeader,
  type QuestListEvents,
} from '../../missions/BrowsingQuestTimerHeader';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { FarmShopLayout } from '../FarmShopLayout';
import { finishQuest } from '../finishQuest';
import { getEnteringComponentAdTypeConfig, useAdvertisedItems } from './useAdvertisedItems';
import { useReportAdImpressions } from './useReportAdImpressions';
import { usePersistViewedAds } from './viewedAds';

/**
 * One shared array keeps the same identity between renders. A literal [] in its place would look
 * like a new list to hooks that compare by reference.
 */
const noAds: never[] = [];

/** Players of the farming game earn a reward for browsing these products. */
export function GrovioCPMPurchaseScreen() {
  const {
    enteringComponent = '',
    title,
    questTimer = 0,
    userPurchaseFrequencyType,
    itemInfoList = noAds,
    referenceId,
    ...timer
  } = useRouteParams('GrovioCPMPurchaseScreen');
  const pages = useAdvertisedItems(enteringComponent, itemInfoList);
  const adType = getEnteringComponentAdTypeConfig(enteringComponent);
  // If `adType` is set, the screen shows pay-per-click ads, whose impressions aren't reported.
  const ads = adType ? noAds : itemInfoList;
  // This is a function, not a number: it is called when the time ends, so the claim carries the
  // count of that moment and not that of an earlier render.
  const countReported = useReportAdImpressions(enteringComponent, ads);
  usePersistViewedAds(enteringComponent, adType === 'GROVIO_CPC');
  // Null until the header has mounted, hence the optional calls in the scroll handlers.
  const quest = useRef<QuestListEvents>(null);
  // The route gives minutes and the header takes whole seconds, rounded down: 1.5 becomes 90, and
  // 0.33 becomes 19. In pageParams a product with a recoKey is marked 'nonCPM' first; others get
  // the ad set whose itemId matches, or undefined if there is none, as is the case for
  // pay-per-click ads.
  return (
    <FarmShopLayout
      bar={
        <BrowsingQuestTimerHeader
          buyingReward={timer.buyingReward}
          enabledIntervalTimer={timer.enabledIntervalTimer}
          enabledScrollTimer={timer.enabledScrollTimer}
          onTimeEnd={() =>
            finishQuest(referenceId, () =>
              BackendApis.grovioCPMAdBrowsingComplete({
                enteringComponent,
                userPurchaseFrequencyType,
                impressionCount: countReported(),
              }),
            )
          }
          ref={quest}
          scrollQuestReward={timer.scrollQuestReward}
          scrollTimerStopDelay={timer.scrollTimerStopDelay}
          timerSeconds={Math.floor(questTimer * 60)}
          visibleTimerSection
        />
      }
      header={<BasicHeader title={title} />}
      journeyBlock={enteringComponent}
    >
      <ProductGrid
        isFrom={enteringComponent}
        onEndReachedThreshold={2}
        onScroll={(event) => quest.current?.onScroll(event)}
        onScrollBeginDrag={() => quest.current?.onScrollBeginDrag()}
        onScrollEndDrag={() => quest.current?.onScrollEndDrag()}
        pageParams={({ _id, recoMeta }) => ({
          cpmAdSetId: (recoMeta as { recoKey?: string } | undefined)?.recoKey
            ? 'nonCPM'
            : ads.find(({ itemId }) => itemId === _id)?.adSetId,
        })}
        pages={pages}
        type={enteringComponent}
      />
    </FarmShopLayout>
  );
}
