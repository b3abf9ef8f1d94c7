import { dealType as firstPurchaseDeal } from '../deals/firstPurchase/steps';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import { checkIsCPMItem } from '../purchase/entry/checkIsCPMItem';

/** Returns the variables of the product query. Leaves out the deal for a first purchase if the user's offer is over. */
export function productQueryVariables(params: ProductDetailScreenParams, isOfferOver = false) {
  const isCPMItem = checkIsCPMItem(params.initialComponent, params.cpmAdSetId);
  return {
    itemId: params.itemId ?? '',
    dealType: (isOfferOver && params.type === firstPurchaseDeal ? null : params.type) ?? null,
    // If the requested deal isn't running, most products get the price of another deal. This doesn't apply to paid
    // placements and cash back products.
    useFallback: !isCPMItem && !params.cashbackItem,
    skuCatalogId: params.skuCatalogId ?? '',
    skuCatalogGroupId: params.skuCatalogGroupId ?? null,
    selectedOptionId: params.selectedOptionIds ?? null,
    isCPMItem,
  };
}
