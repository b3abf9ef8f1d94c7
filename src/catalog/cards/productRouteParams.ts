/**
 * Builds the route parameters of the product page from a pressed card and the parameters of its
 * list. `productRouteParams` picks the prices and the deal type, and has `toItemInfoParam` collect
 * the ad, recommendation and catalogue ids. The remaining list parameters are spread over these
 * values, so a list can replace the `itemId`.
 */
type Maybe<Value> = Value | null | undefined;
type LowestPrice = Maybe<{ minTeamPurchasePrice?: Maybe<number> }>;

interface PressedCard {
  ad?: Maybe<{ isAdItem?: Maybe<boolean> }>;
  recoMeta?: unknown;
  newRecoMeta?: unknown;
  /** Set if the card is for a single variant. */
  sku?: Maybe<{ _id: string }>;
  product: {
    _id: string;
    skuCatalogMeta?: Maybe<{
      skuCatalogId?: Maybe<string>;
      skuCatalogGroupId?: Maybe<string>;
    }>;
  };
}

interface PricedCard extends PressedCard {
  product: PressedCard['product'] & {
    deal?: Maybe<{ type?: Maybe<string> }>;
    variantGroups: { dealVariantGroup?: LowestPrice; originalVariantGroup: LowestPrice };
  };
}

interface ListParams {
  /**
   * Used only if the product's own deal has no type.
   */
  dealType?: string;
  query?: string;
  enteringComponent?: string;
  initialComponent?: string | null;
  /**
   * Further parameters reach the product page as they are.
   */
  [param: string]: unknown;
}

export const toItemInfoParam = (
  { ad, recoMeta, newRecoMeta, sku, product: { skuCatalogMeta } }: PressedCard,
  query?: string,
) => ({
  adInfo: ad,
  recoMeta,
  newRecoMeta,
  query,
  skuCatalogId: skuCatalogMeta?.skuCatalogId ?? undefined,
  skuCatalogGroupId: skuCatalogMeta?.skuCatalogGroupId ?? undefined,
  skuId: sku?._id,
});

export function productRouteParams(card: PricedCard, { dealType, query, ...params }: ListParams) {
  const { product } = card;
  const { dealVariantGroup, originalVariantGroup } = product.variantGroups;
  // A deal group wins over the regular one: with 800 and 950, the displayed price is 800. If
  // neither group exists, it is 0.
  const displayedPrice = (dealVariantGroup ?? originalVariantGroup)?.minTeamPurchasePrice ?? 0;
  return {
    itemId: product._id,
    itemInfo: toItemInfoParam(card, query),
    type: product.deal?.type || dealType,
    nonDealTeamPurchasePrice: originalVariantGroup?.minTeamPurchasePrice ?? 0,
    dailyCheckInRewardPrice: displayedPrice / 100,
    query,
    ...params,
    initialComponent: params.initialComponent || params.enteringComponent,
  };
}
