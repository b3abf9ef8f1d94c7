import { CouponType } from '../../net/records/CouponType';
import type { CouponCondition, CouponInfo, UserCoupon } from '../../net/records/UserCoupon';
import { serverNow } from '../../stores/serverClock';
import { isCouponUsable } from '../../stores/user/isCouponUsable';
import { applyRate } from '../../text/applyRate';
import { isSameId } from '../../text/isSameId';
import { discountRateOf } from './discountRateOf';

/** In won. Cheaper products show no coupon price. */
export const minPriceForCoupon = 101;
export const minPriceAfterCoupon = 100;
const defaultMaxDiscount = 10_000_000;

interface CouponScope {
  itemId: string;
  /** Empty if the product has no seller. */
  sellerId: string;
}

interface CouponPriceInput extends CouponScope {
  teamPurchasePrice: number;
  userCoupons: readonly UserCoupon[];
  /** If this is false, the price ignores all coupons. */
  userLoggedIn: boolean;
}

interface PriceInput extends CouponPriceInput {
  individualPurchasePrice: number;
}

/** Prices in won. */
export interface ProductPrice {
  couponApplied: boolean;
  couponAppliedPrice: number | null;
  teamPurchasePrice: number;
  /** The full discount of the coupon. It can be higher than the product's price. */
  couponDiscountPrice: number | null;
  /** In whole percent, compared with an individual purchase. */
  discountRate: number;
  individualPurchasePrice: number;
}

/**
 * Returns whether a seller's coupon applies to a single piece of the product. `coupons/couponRules` decides whether
 * checkout accepts the coupon.
 */
export const isSellerCouponFor = (
  { type, subType, sellerId, itemId }: CouponCondition,
  product: CouponScope,
): boolean =>
  type === 'bySeller' &&
  subType !== CouponType.MultiPurchaseCoupon &&
  (sellerId ? isSameId(sellerId, product.sellerId) : isSameId(itemId, product.itemId));

/** Displayed prices ignore the coupons of this campaign, which apply only to certain products. */
export const campaignCouponOrigin = 'summerBlackFriday25';
export const isCampaignCoupon = ({ couponInfo }: UserCoupon) =>
  couponInfo?.origin === campaignCouponOrigin;

/** Returns general coupons, and coupons of the product's seller. */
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

function bestCoupon(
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
 * Returns the prices of a product from GraphQL. Lists of `LegacyItem` and the cart compute their prices differently.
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

/** Like `getProductPrice`, but can ignore coupons. */
export const calculateProductPrice = ({
  ignoreCoupon,
  ...product
}: PriceInput & { ignoreCoupon: boolean }): ProductPrice =>
  getProductPrice({ ...product, userLoggedIn: product.userLoggedIn && !ignoreCoupon });
