/*
 * Lists the products whose ids come from the route, under a bar for either a browsing quest or a
 * purchase reward. When the quest's countdown is done, the claim sends the seller's store id
 * through the shared quest helper. The entering component also serves as the journey block and as
 * the grid's source and type.
 */
import { ProductGrid } from '../../catalog/legacy/ProductGrid';
import { MissionBar } from '../../missions/MissionBar';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { addObjectParticle } from '../../text/addObjectParticle';
import { YellowText } from '../../ui/text/YellowText';
import { FarmShopLayout } from '../FarmShopLayout';
import { finishQuest } from '../finishQuest';
import { QuestCountdownBar } from '../QuestCountdownBar';
import { useItemsByIds } from './useItemsByIds';

/** Products of a seller who has a farm in the game. */
export function GrovioSellerFarmPurchaseScreen() {
  // The timer is in minutes, so the default of 0.25 gives a quest of 15 seconds.
  const {
    title,
    image,
    ratio,
    enteringComponent = 'Grovio_sellerFarm',
    sellerStoreId = '',
    itemIds = [],
    questTimer = 0.25,
    isSellerFarmRewardEnhanceTester,
    isTimerOff,
    rewardText,
    referenceId,
  } = useRouteParams('GrovioSellerFarmPurchaseScreen');
  const pages = useItemsByIds(itemIds);
  const water = isSellerFarmRewardEnhanceTester ? '물을 최대 50g' : '물을 최대 20g';
  // A reward text from the route replaces the built-in text in both bars. In the quest bar it
  // stands before a verb, and Korean needs 을 or 를 there depending on how the text ends, hence
  // addObjectParticle.
  return (
    <FarmShopLayout
      bar={
        isTimerOff ? (
          <MissionBar
            textAfter=" 지급"
            textBefore="상품 구매 시 "
            seconds={<YellowText fontSize={15} text={rewardText ?? '물 500g + 고급비료 2개'} />}
          />
        ) : (
          <QuestCountdownBar
            textAfter={`초간 구경하면 ${addObjectParticle(rewardText ?? water)} 받아요`}
            completedText="축하합니다! 그로비오에서 보상을 받을 수 있어요!"
            minutes={questTimer}
            claimReward={() =>
              finishQuest(referenceId, () => BackendApis.questCompleteSellerFarm(sellerStoreId))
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
