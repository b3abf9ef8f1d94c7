import type { CouponCondition, CouponInfo, UserCoupon } from '../../net/records/UserCoupon';
import { serverNow } from '../../stores/serverClock';
import { isCouponUsable } from '../../stores/user/isCouponUsable';
import { applyRate } from '../../text/applyRate';
import { CouponType } from '../../ui/CouponType';
import { discountRateOf } from './discountRateOf';

/** In won. Coupons apply only from this price on, and never reduce a price below `minPriceAfterCoupon`. */
export const minPriceForCoupon = 101;
export const minPriceAfterCoupon = 100;
/** Maximum discount, in won, of percentage coupons without their own limit. */
const defaultMaxDiscount = 10_000_000;

interface CouponScope {
  itemId: string;
  /** Empty if the product has no seller. */
  sellerId: string;
}

interface CouponPriceInput extends CouponScope {
  teamPurchasePrice: number;
  userCoupons: readonly UserCoupon[];
  /** Whether the user is a member. Coupons don't apply for guests. */
  userLoggedIn: boolean;
}

interface PriceInput extends CouponPriceInput {
  individualPurchasePrice: number;
}

/** The prices that a card shows and logs, in won. */
export interface ProductPrice {
  couponApplied: boolean;
  couponAppliedPrice: number | null;
  teamPurchasePrice: number;
  /** The full discount of the coupon, even if `minPriceAfterCoupon` limits the price. */
  couponDiscountPrice: number | null;
  /** In whole percent, compared with an individual purchase. Negative if the price is higher. */
  discountRate: number;
  individualPurchasePrice: number;
}

/**
 * Returns whether a seller's coupon applies to this product. Returns false for coupons that require several pieces.
 * Checkout uses `coupons/couponRules` instead.
 */
export const isSellerCouponFor = (
  { type, subType, sellerId, itemId }: CouponCondition,
  product: CouponScope,
): boolean =>
  type === 'bySeller' &&
  subType !== CouponType.MultiPurchaseCoupon &&
  (sellerId ? sellerId === product.sellerId : itemId === product.itemId);

/**
 * Coupons of this campaign apply only to the campaign's products. The price calculation doesn't know these products, so
 * it ignores the coupons.
 */
export const campaignCouponOrigin = 'summerBlackFriday25';
export const isCampaignCoupon = ({ couponInfo }: UserCoupon) =>
  couponInfo?.origin === campaignCouponOrigin;

/**
 * Returns the coupons that currently apply to one piece of the product. Coupons for a theme, a deal or a screen are
 * left out.
 */
export function getAvailableCouponsByProduct(
  userCoupons: readonly UserCoupon[],
  product: CouponScope,
): UserCoupon[] {
  const now = serverNow();
  return userCoupons.filter(
    (coupon) =>
      isCouponUsable(coupon, now) &&
      !isCampaignCoupon(coupon) &&
      (!coupon.condition || isSellerCouponFor(coupon.condition, product)),
  );
}

/** Returns the discount on one piece, in won. */
export function getCouponDiscount(coupon: CouponInfo | undefined, price: number): number {
  // Below the minimum order, checkout refuses the coupon.
  if (!coupon || price < (coupon.minOrderPrice || 0)) return 0;
  if (coupon.discountType === 'percentage')
    return Math.min(applyRate(price, coupon.value), coupon.maxDiscountAmount || defaultMaxDiscount);
  return coupon.discountType === 'amount' ? coupon.value : 0;
}

/** Returns the coupon with the largest discount on one piece. */
export function bestCoupon(
  userCoupons: readonly UserCoupon[],
  product: CouponScope,
  price: number,
): UserCoupon | undefined {
  if (price < minPriceForCoupon) return undefined;
  const getDiscount = ({ couponInfo }: UserCoupon) => getCouponDiscount(couponInfo, price);
  return getAvailableCouponsByProduct(userCoupons, product).reduce<UserCoupon | undefined>(
    (best, coupon) => (getDiscount(coupon) > (best ? getDiscount(best) : 0) ? coupon : best),
    undefined,
  );
}

/** Returns the largest coupon discount, or `null` if no coupon applies. */
export function getCouponDiscountPrice({
  itemId,
  sellerId,
  teamPurchasePrice,
  userCoupons,
  userLoggedIn,
}: CouponPriceInput): number | null {
  const coupon = userLoggedIn && bestCoupon(userCoupons, { itemId, sellerId }, teamPurchasePrice);
  return coupon ? getCouponDiscount(coupon.couponInfo, teamPurchasePrice) : null;
}

/**
 * Returns the prices of a GraphQL product, with and without the user's best coupon. REST lists and the cart compute
 * their prices differently.
 */
export function getProductPrice(product: PriceInput): ProductPrice {
  const { teamPurchasePrice, individualPurchasePrice } = product;
  const couponDiscountPrice = getCouponDiscountPrice(product);
  const couponAppliedPrice =
    couponDiscountPrice === null
      ? null
      : Math.max(teamPurchasePrice - couponDiscountPrice, minPriceAfterCoupon);
  const shownPrice = couponAppliedPrice ?? teamPurchasePrice;
  return {
    couponApplied: couponDiscountPrice !== null,
    couponAppliedPrice,
    teamPurchasePrice,
    couponDiscountPrice,
    discountRate: discountRateOf(shownPrice, individualPurchasePrice),
    individualPurchasePrice,
  };
}

/** `getProductPrice`, optionally without coupons. */
export const calculateProductPrice = ({
  ignoreCoupon,
  ...product
}: PriceInput & { ignoreCoupon: boolean }): ProductPrice =>
  getProductPrice({ ...product, userLoggedIn: product.userLoggedIn && !ignoreCoupon });
