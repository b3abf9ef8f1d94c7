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
/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export const PRICE_LAB_BADGE: Badge = {
  title: '초저가',
  backgroundColor: 'rgba(255, 62, 62, 1)',
  fontColor: ColorPalette.white,
};

type Maybe<Value> = Value | null | undefined;

// The fields aren't optional, so that the type check fails if a GraphQL query omits one.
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

export const toDealBadge = (tag: Maybe<DealTagInfo>): Badge | undefined =>
  tag
    ? {
        title: tag.label ?? '',
        backgroundColor: tag.backgroundColor ?? '',
        fontColor: tag.fontColor || ColorPalette.white,
      }
    : undefined;

// The functions below need products from GraphQL. For products from REST endpoints, use `ItemInfoFormulator`.

export const getCatalogCardBadges = ({ characteristic, deal }: BadgedProduct) =>
  compact([
    characteristic?.couponAvailable && COUPON_BADGE,
    characteristic?.isGreenLabel && GREEN_LABEL_BADGE,
    toDealBadge(deal?.tagInfo),
  ]);

/** Returns the badge of the product's deal (see `toDealBadge`) and the coupon badge. */
export const getItemCardBadges = ({ characteristic }: CouponProduct, badge: Badge | undefined) =>
  compact([badge, characteristic?.couponAvailable && COUPON_BADGE]);

interface ShippedProduct {
  characteristic: Maybe<{ isBaroArrive: Maybe<boolean> }>;
  legacyShipping: Maybe<{
    todayDepartureInfo: Maybe<{ isTodayDepartureItem: Maybe<boolean> }>;
  }>;
}

/** Products with fast arrival show "바로도착" instead of "오늘출발" (ships today). */
export const useIsShowTodayDepartureItemBadge = (product: ShippedProduct): boolean =>
  product.legacyShipping?.todayDepartureInfo?.isTodayDepartureItem === true &&
  product.characteristic?.isBaroArrive !== true;

export type ArrivalBadgeType = 'BARO_ARRIVE' | 'TODAY_DEPARTURE';

export function useArrivalBadgeType(product: ShippedProduct): ArrivalBadgeType | undefined {
  const shipsToday = useIsShowTodayDepartureItemBadge(product);
  if (product.characteristic?.isBaroArrive) return 'BARO_ARRIVE';
  return shipsToday ? 'TODAY_DEPARTURE' : undefined;
}
