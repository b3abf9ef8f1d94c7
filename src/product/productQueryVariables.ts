import { dealType as firstPurchaseDeal } from '../deals/firstPurchase/steps';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import { checkIsCPMItem } from '../purchase/entry/checkIsCPMItem';

/** The way here may have led to the price of a first purchase, which counts until that offer is over. */
export function productQueryVariables(params: ProductDetailScreenParams, isOfferOver = false) {
  const isCPMItem = checkIsCPMItem(params.initialComponent, params.cpmAdSetId);
  return {
    itemId: params.itemId ?? '',
    dealType: (isOfferOver && params.type === firstPurchaseDeal ? null : params.type) ?? null,
    // A paid placement and a cash-back item have a price of their own, or the ordinary one.
    useFallback: !isCPMItem && !params.cashbackItem,
    skuCatalogId: params.skuCatalogId ?? '',
    skuCatalogGroupId: params.skuCatalogGroupId ?? null,
    selectedOptionId: params.selectedOptionIds ?? null,
    isCPMItem,
  };
}
