type Maybe<Value> = Value | null | undefined;
type LowestPrice = Maybe<{ minTeamPurchasePrice?: Maybe<number> }>;

/** What the product page wants to know of the card that opened it. */
interface PressedCard {
  ad?: Maybe<{ isAdItem?: Maybe<boolean> }>;
  recoMeta?: unknown;
  newRecoMeta?: unknown;
  /** Only on a card for one variant. */
  sku?: Maybe<{ _id: string }>;
  product: {
    _id: string;
    deal?: Maybe<{ type?: Maybe<string> }>;
    variantGroups: { dealVariantGroup?: LowestPrice; originalVariantGroup: LowestPrice };
    skuCatalogMeta?: Maybe<{
      skuCatalogId?: Maybe<string>;
      skuCatalogGroupId?: Maybe<string>;
    }>;
  };
}

interface ListParams {
  dealType?: string;
  query?: string;
  enteringComponent?: string;
  initialComponent?: string | null;
  [param: string]: unknown;
}

/** The parameters with which a press on a catalogue card opens the product page. */
export function productRouteParams(
  { ad, recoMeta, newRecoMeta, sku, product }: PressedCard,
  { dealType, query, ...params }: ListParams,
) {
  const { dealVariantGroup, originalVariantGroup } = product.variantGroups;
  const shownPrice = (dealVariantGroup ?? originalVariantGroup)?.minTeamPurchasePrice ?? 0;
  return {
    itemId: product._id,
    itemInfo: {
      adInfo: ad,
      recoMeta,
      newRecoMeta,
      query,
      skuCatalogId: product.skuCatalogMeta?.skuCatalogId,
      skuCatalogGroupId: product.skuCatalogMeta?.skuCatalogGroupId,
      skuId: sku?._id,
    },
    type: product.deal?.type || dealType,
    nonDealTeamPurchasePrice: originalVariantGroup?.minTeamPurchasePrice ?? 0,
    dailyCheckInRewardPrice: shownPrice / 100,
    query,
    ...params,
    initialComponent: params.initialComponent || params.enteringComponent,
  };
}
