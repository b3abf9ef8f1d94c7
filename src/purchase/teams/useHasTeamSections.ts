import type { ProductDetailScreenParams } from '../../navigation/ProductDetailScreenParams';
import { ItemStore } from '../../stores/ItemStore';
import { checkIsBrandWeek } from '../brandWeek/brandWeekEntry';
import { useIsMaskOtherItemsInProductDetailScreen } from '../entry/useIsMaskOtherItemsInProductDetailScreen';

const entriesWithoutTeams = ['ReviewEventItemListScreen', 'CashbackItemScreen', 'CheckInDeal'];

/** Some ways to a product lead to a purchase of its own kind, beside which nobody looks for a team. For observers. */
export function useHasTeamSections(params: ProductDetailScreenParams, dealType?: string | null) {
  const hidesOtherProducts = useIsMaskOtherItemsInProductDetailScreen(params);
  return (
    !hidesOtherProducts &&
    !checkIsBrandWeek(params) &&
    !entriesWithoutTeams.includes(params.enteringComponent ?? '') &&
    (dealType !== 'tenMinDeal' || ItemStore.tenMinDealState === 'now')
  );
}
