/*
 * Shows a grid of products whose ids come with the route, optionally under a countdown that earns
 * a reward. When the countdown asks for the reward, the ad ids and reward values from the route go
 * to the backend through finishQuest.
 */
import { ProductGrid } from '../../catalog/legacy/ProductGrid';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { FarmShopLayout } from '../FarmShopLayout';
import { finishQuest } from '../finishQuest';
import { QuestCountdownBar } from '../QuestCountdownBar';
import { useItemsByIds } from './useItemsByIds';

/**
 * The countdown bar takes minutes, so a quest without its own duration gets 24 × 60 = 1440.
 */
const minutesPerDay = 1440;

/** Products of one advertiser. */
export function GrovioAdPurchaseScreen() {
  // Without isTimerOn no bar is drawn, and the reward request, which is made from that bar, can't
  // start.
  const {
    title,
    image,
    ratio,
    enteringComponent = '',
    itemIds = [],
    isTimerOn,
    questTimer = minutesPerDay,
    questRewardText = '',
    adId,
    subAdId,
    questReward,
    questRewardType,
  } = useRouteParams('GrovioAdPurchaseScreen');
  const pages = useItemsByIds(itemIds);
  return (
    <FarmShopLayout
      bar={
        isTimerOn && (
          <QuestCountdownBar
            textAfter={questRewardText}
            minutes={questTimer}
            claimReward={() =>
              finishQuest(undefined, () =>
                BackendApis.grovioAdBrowsingComplete(
                  enteringComponent,
                  adId,
                  questReward,
                  questRewardType,
                  subAdId,
                ),
              )
            }
          />
        )
      }
      image={image}
      journeyBlock={enteringComponent}
      ratio={ratio}
      title={title}
    >
      <ProductGrid
        isFrom={enteringComponent}
        onRefresh={pages.refresh}
        pages={pages}
        refreshing={pages.isRefreshing}
        type={enteringComponent}
      />
    </FarmShopLayout>
  );
}
