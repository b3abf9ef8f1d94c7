import { ColorPalette } from '../../ui/ColorPalette';

export interface Badge {
  title: string;
  backgroundColor: string;
  fontColor: string;
}

export const COUPON_BADGE: Badge = {
  title: '쿠폰',
  backgroundColor: ColorPalette.palePink,
  fontColor: ColorPalette.dealRed,
};
export const GREEN_LABEL_BADGE: Badge = {
  title: '고객만족',
  backgroundColor: '#F0F1FF',
  fontColor: '#6296E5',
};
/** Nobody uses it yet. */
export const PRICE_LAB_BADGE: Badge = {
  title: '초저가',
  backgroundColor: 'rgba(255, 62, 62, 1)',
  fontColor: ColorPalette.white,
};

type Maybe<Value> = Value | null | undefined;

// No member is optional: a card that forgets to ask for one would lack its badge, and nobody would hear of it.
interface DealTagInfo {
  label: Maybe<string>;
  fontColor: Maybe<string>;
  backgroundColor: Maybe<string>;
}
interface CouponProduct {
  characteristic: Maybe<{ couponAvailable: Maybe<boolean> }>;
}
interface BadgedProduct {
  characteristic: Maybe<{ couponAvailable: Maybe<boolean>; isGreenLabel: Maybe<boolean> }>;
  deal: Maybe<{ tagInfo: Maybe<DealTagInfo> }>;
}

const compact = (badges: (Badge | false | null | undefined)[]) =>
  badges.filter((badge): badge is Badge => Boolean(badge));

/** The name of the deal that a product takes part in, in the deal's colors. */
export const toDealBadge = (tag: Maybe<DealTagInfo>): Badge | undefined =>
  tag
    ? {
        title: tag.label ?? '',
        backgroundColor: tag.backgroundColor ?? '',
        fontColor: tag.fontColor || ColorPalette.white,
      }
    : undefined;

// Each kind of card has an order of its own, from left to right. That of the older lists stands in `ItemInfoFormulator`.

/** On `CatalogProductCard`. */
export const getCatalogCardBadges = ({ characteristic, deal }: BadgedProduct) =>
  compact([
    characteristic?.couponAvailable && COUPON_BADGE,
    characteristic?.isGreenLabel && GREEN_LABEL_BADGE,
    toDealBadge(deal?.tagInfo),
  ]);

/** On `ProductItemCard` and `ProductCatalogItemCard`, which know their deal in different ways. */
export const getItemCardBadges = ({ characteristic }: CouponProduct, badge: Badge | undefined) =>
  compact([badge, characteristic?.couponAvailable && COUPON_BADGE]);

interface ShippedProduct {
  characteristic: Maybe<{ isBaroArrive: Maybe<boolean> }>;
  legacyShipping: Maybe<{
    todayDepartureInfo: Maybe<{ isTodayDepartureItem: Maybe<boolean> }>;
  }>;
}

/** Not together with the ribbon of the fast-arrival service. */
export const useIsShowTodayDepartureItemBadge = (product: ShippedProduct): boolean =>
  product.legacyShipping?.todayDepartureInfo?.isTodayDepartureItem === true &&
  product.characteristic?.isBaroArrive !== true;

export type ArrivalBadgeType = 'BARO_ARRIVE' | 'TODAY_DEPARTURE';

/** The ribbon across the foot of a product's picture. */
export function useArrivalBadgeType(product: ShippedProduct): ArrivalBadgeType | undefined {
  const shipsToday = useIsShowTodayDepartureItemBadge(product);
  if (product.characteristic?.isBaroArrive) return 'BARO_ARRIVE';
  return shipsToday ? 'TODAY_DEPARTURE' : undefined;
}
