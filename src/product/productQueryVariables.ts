import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import { checkIsCPMItem } from '../purchase/entry/checkIsCPMItem';

export function productQueryVariables(params: ProductDetailScreenParams) {
  const isCPMItem = checkIsCPMItem(params.initialComponent, params.cpmAdSetId);
  return {
    itemId: params.itemId ?? '',
    dealType: params.type ?? null,
    // A paid placement and a cash-back item have a price of their own, or the ordinary one.
    useFallback: !isCPMItem && !params.cashbackItem,
    skuCatalogId: params.skuCatalogId ?? '',
    skuCatalogGroupId: params.skuCatalogGroupId ?? null,
    selectedOptionId: params.selectedOptionIds ?? null,
    isCPMItem,
  };
}
