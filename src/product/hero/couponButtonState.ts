/*
 * Derives the coupon button's visibility and label from the product's coupons, the deal and the
 * sellers the user gets notifications from. The two results are computed separately: an empty list
 * gets the label for claimed coupons, but stays hidden because no active coupon is left to show.
 */
import { isFromFixedPriceSale } from '../../coupons/couponRules';
import { CouponType } from '../../net/records/CouponType';
import type { ItemCoupon } from '../../stores/item/itemState';
import { serverNow } from '../../stores/serverClock';
import { toEpochMs } from '../../text/toKoreanTime';
import { won } from '../../text/won';

const couponTypesForDeals: (string | undefined)[] = [
  CouponType.MultiPurchaseCoupon,
  CouponType.FixedRateCoupon,
];

interface Input {
  enteringComponent?: string;
  hasDeal: boolean;
  itemCouponsInfo: readonly ItemCoupon[];
  /** Sellers whose notifications the user has turned on. */
  alarmingSellerIds: readonly string[];
}

/**
 * Without both dates, `onGoing` alone decides. The start and the end themselves still count as
 * running.
 */
function isRunning({ couponInfo: { onGoing, startAt, endAt } }: ItemCoupon) {
  if (!onGoing || !startAt || !endAt) return Boolean(onGoing);
  const now = serverNow();
  return toEpochMs(startAt) <= now && now <= toEpochMs(endAt);
}

const discountOf = ({ couponInfo }: ItemCoupon) =>
  (couponInfo.discountType === 'percentage' ? couponInfo.maxDiscountAmount : couponInfo.value) ?? 0;

export function couponButtonState({
  enteringComponent,
  hasDeal,
  itemCouponsInfo,
  alarmingSellerIds,
}: Input) {
  const isFollowed = ({ condition, sellerId }: ItemCoupon) =>
    condition?.type === CouponType.FollowCoupon && alarmingSellerIds.includes(String(sellerId));
  const activeCoupons = itemCouponsInfo.filter(isRunning);
  const showCouponButton =
    !isFromFixedPriceSale(enteringComponent) && activeCoupons.some((offer) => !isFollowed(offer));
  // A followed seller's follow coupon counts as claimed here.
  if (itemCouponsInfo.every((offer) => offer.isReceived || isFollowed(offer)))
    return { showCouponButton, couponButtonLabel: '내가 받은 할인쿠폰 보기' };

  const usableCoupons = activeCoupons.filter(
    ({ condition }) => !hasDeal || couponTypesForDeals.includes(condition?.type),
  );
  // If the deal accepts none of the active coupons, they all count again. The 0 keeps the maximum
  // of an empty list from being `-Infinity`. Claimed coupons take part too: a claimed 3,000 next
  // to an open 2,000 gives 3,000.
  const maxDiscount = Math.max(
    0,
    ...(usableCoupons.length ? usableCoupons : activeCoupons).map(discountOf),
  );
  return { showCouponButton, couponButtonLabel: `최대 ${won(maxDiscount)} 할인쿠폰 받기` };
}
