import type { ProductDetailScreenParams } from '../../navigation/ProductDetailScreenParams';
import { ItemStore } from '../../stores/ItemStore';
import { checkIsBrandWeek } from '../brandWeek/brandWeekEntry';
import { useIsMaskOtherItemsInProductDetailScreen } from '../entry/useIsMaskOtherItemsInProductDetailScreen';

const entriesWithoutTeams = ['ReviewEventItemListScreen', 'CashbackItemScreen', 'CheckInDeal'];

/** Returns whether the product page can show the sections with teams for its product. Call this in an `observer`. */
export function useHasTeamSections(params: ProductDetailScreenParams, dealType?: string | null) {
  const hidesOtherProducts = useIsMaskOtherItemsInProductDetailScreen(params);
  return (
    !hidesOtherProducts &&
    !checkIsBrandWeek(params) &&
    !entriesWithoutTeams.includes(params.enteringComponent ?? '') &&
    (dealType !== 'tenMinDeal' || ItemStore.tenMinDealState === 'now')
  );
}
