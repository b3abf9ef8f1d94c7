import { dealType as firstPurchaseDeal } from '../deals/firstPurchase/steps';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import { checkIsCPMItem } from '../purchase/entry/checkIsCPMItem';

/**
 * Returns the variables of the product query. Leaves out the deal for a first purchase if the user can no longer use
 * it.
 */
export function productQueryVariables(params: ProductDetailScreenParams, isOfferOver = false) {
  const isCPMItem = checkIsCPMItem(params.initialComponent, params.cpmAdSetId);
  return {
    itemId: params.itemId ?? '',
    dealType: (isOfferOver && params.type === firstPurchaseDeal ? null : params.type) ?? null,
    // Whether the price of another deal is accepted if the requested deal isn't running.
    useFallback: !isCPMItem && !params.cashbackItem,
    skuCatalogId: params.skuCatalogId ?? '',
    skuCatalogGroupId: params.skuCatalogGroupId ?? null,
    selectedOptionId: params.selectedOptionIds ?? null,
    isCPMItem,
  };
}
