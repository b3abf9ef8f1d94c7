/*
 * Lists the price winner items that pass the cheaper-than-competitor check, inside the farm
 * layout. One particular entering component adds a countdown bar with a water reward; with others
 * the list has no bar.
 */
import { useRoute } from '@react-navigation/native';
import { ProductGrid } from '../../catalog/legacy/ProductGrid';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { FarmShopLayout } from '../FarmShopLayout';
import { finishQuest } from '../finishQuest';
import { QuestCountdownBar } from '../QuestCountdownBar';
import { isCheaperThanCompetitor, usePriceWinnerItems } from './usePriceWinnerItems';

/** Products that are cheaper here than at a competitor. */
export function GrovioWinnerDealScreen() {
  const {
    title,
    image,
    ratio,
    enteringComponent,
    enteringLocation = 'default',
  } = useRouteParams('GrovioWinnerDealScreen');
  // React Navigation gives each opened route its own key, so two open instances of this screen
  // pass different keys. The check is handed over as a function, for the hook to apply.
  const pages = usePriceWinnerItems(useRoute().key, isCheaperThanCompetitor);
  // The location from the route ends up in the grid's source and type: without one they are
  // 'grovioWinnerDeal#default' and 'Grovio_WinnerDealScreen#default'.
  return (
    <FarmShopLayout
      bar={
        enteringComponent === 'Grovio_grovioWinnerDealScreenBrowsingQuest' && (
          <QuestCountdownBar
            textAfter="초간 구경하면 물 10g을 받아요"
            claimReward={() =>
              finishQuest(undefined, () => BackendApis.questCompleteFromWinnerdDealBrowsingAdItem())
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
        dealType="Winner"
        isFrom={`grovioWinnerDeal#${enteringLocation}`}
        onRefresh={pages.refresh}
        pageParams={({ itemWinnerId }) => ({ itemWinnerId, type: 'Winner' })}
        pages={pages}
        refreshing={pages.isRefreshing}
        type={`Grovio_WinnerDealScreen#${enteringLocation}`}
      />
    </FarmShopLayout>
  );
}
