import { dealType as firstPurchaseDeal } from '../deals/firstPurchase/steps';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import { checkIsCPMItem } from '../purchase/entry/checkIsCPMItem';

/**
 * Returns the variables of the product query. The price for a first purchase applies only until the user's offer is
 * over.
 */
export function productQueryVariables(params: ProductDetailScreenParams, isOfferOver = false) {
  const isCPMItem = checkIsCPMItem(params.initialComponent, params.cpmAdSetId);
  return {
    itemId: params.itemId ?? '',
    dealType: (isOfferOver && params.type === firstPurchaseDeal ? null : params.type) ?? null,
    // If the requested deal isn't running, ads and cash back products don't get the price of another deal.
    useFallback: !isCPMItem && !params.cashbackItem,
    skuCatalogId: params.skuCatalogId ?? '',
    skuCatalogGroupId: params.skuCatalogGroupId ?? null,
    selectedOptionId: params.selectedOptionIds ?? null,
    isCPMItem,
  };
}
