import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import type { DealItemInfo, LegacyItem } from '../../net/records/LegacyItem';
import { isBaroArriveOn } from '../../stores/experiments/isBaroArriveOn';
import { ItemStore } from '../../stores/ItemStore';
import { serverNow } from '../../stores/serverClock';
import { ColorPalette } from '../../ui/ColorPalette';
import {
  type ArrivalBadgeType,
  type Badge,
  COUPON_BADGE,
  GREEN_LABEL_BADGE,
} from '../cards/badges';
import { discountRateOf } from '../price/discountRateOf';
import { legacyCouponPrice } from './legacyCouponPrice';

/** If a product is in several deals, the first of these fields wins. */
const dealFields = [
  'dealOptionsInfoByGeneralOption',
  'bigDealInfo',
  'summerTimeDeal24Info',
  'summerDeal24Info',
  'fashionDealInfo',
  'familyDealInfo',
  'newBrandDealItemInfo',
  'mainBannerItemInfo',
] as const;

const timeDealPercent = 90;

/** Caches which time deals are visible, because the calculation is slow on phones. */
const timeDealCache: Record<string, boolean> = {};

function isTimeDealShown(itemId: string, now: number): boolean {
  const key = `${itemId}_${new Date(now).toISOString().slice(0, 13)}`;
  timeDealCache[key] ??=
    Number.parseInt(bytesToHex(md5(utf8ToBytes(key))).slice(0, 6), 16) % 100 < timeDealPercent;
  return timeDealCache[key];
}

function getDealOptionsInfo(item: LegacyItem, now = serverNow()): DealItemInfo | undefined {
  const field = dealFields.find((name) => item[name]);
  if (field) return item[field] as DealItemInfo;
  const timeDeal = item.timeDealItemInfo as DealItemInfo | undefined;
  return timeDeal && isTimeDealShown(item._id, now) ? timeDeal : undefined;
}

/** Returns the price of a team purchase (팀구매) before coupons. */
function dealPrice(item: LegacyItem): number {
  const deal = getDealOptionsInfo(item);
  return deal
    ? Math.trunc(Number(deal.dealTeamPurchasePrice))
    : item.minDealTeamPurchasePrice || (item.teamPurchasePrice ?? 0);
}

const tag = (
  title: string,
  backgroundColor: string,
  fontColor: string = ColorPalette.white,
): Badge => ({
  title,
  backgroundColor,
  fontColor,
});

const dealTags: Record<string, Badge> = {
  summerDeal24: tag('여름블프', '#5C93FE'),
  fashionDeal: tag('패션위크', '#5C93FE'),
  familyDeal: tag('가정의달', '#FF6C95'),
  lureDeal: tag('순삭특가', '#ED795B'),
  timeDeal: tag('타임특가', ColorPalette.dealRed, ColorPalette.palePink),
  brandDeal: tag('브랜드딜', ColorPalette.slate),
  newBrandDeal: tag('브랜드딜', ColorPalette.slate),
  mainBanner_newYear2025: tag('설날특가', '#CB7E48'),
  mainBanner: tag('기획전', ColorPalette.slate),
  limitedQuantityDeal: tag('한정수량', ColorPalette.palePink, ColorPalette.dealRed),
  mabBest: tag('베스트', '#EBF3FA', '#479CEB'),
  mabNew: tag('신상품', '#EDF7F1', '#4BC273'),
};

export const DealTag = (dealType?: string | null): Badge | undefined => dealTags[dealType ?? ''];

function tagOf(item: LegacyItem): Badge | undefined {
  const deal = getDealOptionsInfo(item);
  const { bigDealInfo } = ItemStore;
  const isBigDeal = item.bigDealInfo && deal && deal.dealType === bigDealInfo?.dealType;
  if (isBigDeal || item.pseudoDealType === 'bigDeal') return bigDealInfo?.dealTagInfo;
  if (item.pseudoDealType) return DealTag(item.pseudoDealType);
  if (!deal) return DealTag(item.dealType);
  return deal.dealType === bigDealInfo?.dealType ? undefined : DealTag(deal.dealType);
}

const getBadgeList = (item: LegacyItem): Badge[] =>
  [
    tagOf(item),
    item.characteristicItem?.isGreenLabel && GREEN_LABEL_BADGE,
    item.characteristicItem?.couponAvailable && COUPON_BADGE,
  ].filter((badge): badge is Badge => Boolean(badge));

const checkShowBaroItemBadge = ({ characteristicItem }: LegacyItem) =>
  characteristicItem?.isBaroArrive === true && isBaroArriveOn();
const checkShowTodayDepartureItemBadge = ({ characteristicItem, shippingInfo }: LegacyItem) =>
  shippingInfo?.todayDeparture?.isTodayDepartureItem === true && !characteristicItem?.isBaroArrive;

function getDisplayedPrice(item: LegacyItem): number {
  const price = dealPrice(item);
  return legacyCouponPrice(item, price) ?? price;
}

/** Computes the price, deal and badges on the card of a `LegacyItem`. */
export const ItemInfoFormulator = {
  getDealOptionsInfo,
  getDisplayedPrice,
  getDisplayPriceType: (item: LegacyItem) =>
    legacyCouponPrice(item, dealPrice(item)) === null ? 'default' : 'couponPrice',
  getDiscountRate: (item: LegacyItem) =>
    discountRateOf(getDisplayedPrice(item), item.individualPurchasePrice),
  getBadgeList,
  checkShowBaroItemBadge,
  checkShowTodayDepartureItemBadge,
  getArrivalBadgeType(item: LegacyItem): ArrivalBadgeType | undefined {
    if (checkShowBaroItemBadge(item)) return 'BARO_ARRIVE';
    return checkShowTodayDepartureItemBadge(item) ? 'TODAY_DEPARTURE' : undefined;
  },
};
