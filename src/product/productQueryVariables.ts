import { dealType as firstPurchaseDeal } from '../deals/firstPurchase/steps';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import { checkIsCPMItem } from '../purchase/entry/checkIsCPMItem';

/** Who `hasBought` something pays the usual price where the way here led to that of a first purchase. */
export function productQueryVariables(params: ProductDetailScreenParams, hasBought = false) {
  const isCPMItem = checkIsCPMItem(params.initialComponent, params.cpmAdSetId);
  return {
    itemId: params.itemId ?? '',
    dealType: (hasBought && params.type === firstPurchaseDeal ? null : params.type) ?? null,
    // A paid placement and a cash-back item have a price of their own, or the ordinary one.
    useFallback: !isCPMItem && !params.cashbackItem,
    skuCatalogId: params.skuCatalogId ?? '',
    skuCatalogGroupId: params.skuCatalogGroupId ?? null,
    selectedOptionId: params.selectedOptionIds ?? null,
    isCPMItem,
  };
}
