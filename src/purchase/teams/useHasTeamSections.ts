import type { ProductDetailScreenParams } from '../../navigation/ProductDetailScreenParams';
import { ItemStore } from '../../stores/ItemStore';
import { checkIsBrandWeek } from '../brandWeek/brandWeekEntry';
import { useIsMaskOtherItemsInProductDetailScreen } from '../entry/useIsMaskOtherItemsInProductDetailScreen';

const withoutTeams = ['ReviewEventItemListScreen', 'CashbackItemScreen', 'CheckInDeal'];

/** Some ways to a product lead to a purchase of its own kind, beside which nobody looks for a team. For observers. */
export function useHasTeamSections(params: ProductDetailScreenParams, dealType?: string | null) {
  const isMasked = useIsMaskOtherItemsInProductDetailScreen(params);
  return (
    !isMasked &&
    !checkIsBrandWeek(params) &&
    !withoutTeams.includes(params.enteringComponent ?? '') &&
    (dealType !== 'tenMinDeal' || ItemStore.tenMinDealState === 'now')
  );
}
