import type { ProductImpressionDetail } from '../analytics/ProductImpressionProvider';
import { UserStore } from '../stores/UserStore';
import { calculateProductPrice } from './price/productPrice';

type Maybe<Value> = Value | null | undefined;

interface SeenProduct {
  _id: string;
  title?: Maybe<string>;
  deal?: Maybe<{ type?: Maybe<string> }>;
  seller?: Maybe<{ _id: string }>;
}

interface Group<Variant> {
  minPriceVariant?: Maybe<Variant>;
}

export interface ImpressionOptions {
  index: number;
  /** The list's type in analytics events, for example "wishProduct_horizontal". */
  type: string;
  /** The price on the card. Default: the team price, or the coupon price if a coupon applies. */
  displayPrice?: number;
  ignoreCoupon?: boolean;
}

export const getCheapestVariant = <Variant>({
  dealVariantGroup,
  originalVariantGroup,
}: {
  dealVariantGroup?: Maybe<Group<Variant>>;
  originalVariantGroup?: Maybe<Group<Variant>>;
}) => dealVariantGroup?.minPriceVariant ?? originalVariantGroup?.minPriceVariant;

export function impressionDetail(
  { _id, title, deal, seller }: SeenProduct,
  prices: { individualPurchasePrice?: Maybe<number>; teamPurchasePrice?: Maybe<number> },
  { index, type, displayPrice, ignoreCoupon = false }: ImpressionOptions,
  card: Pick<ProductImpressionDetail, 'skuId' | 'skuPrice'> & Partial<ProductImpressionDetail>,
): ProductImpressionDetail {
  const price = calculateProductPrice({
    itemId: _id,
    sellerId: seller?._id ?? '',
    individualPurchasePrice: prices.individualPurchasePrice ?? 0,
    teamPurchasePrice: prices.teamPurchasePrice ?? 0,
    ignoreCoupon,
    userCoupons: UserStore.couponsInfo,
    userLoggedIn: !UserStore.userInfo.needsLogin,
  });
  return {
    adType: null,
    dealType: deal?.type ?? null,
    displayPrice: displayPrice ?? price.couponAppliedPrice ?? price.teamPurchasePrice,
    index,
    itemId: _id,
    newRecoMeta: null,
    recoMeta: null,
    skuCatalogId: null,
    title: title ?? '',
    type,
    ...card,
  };
}
