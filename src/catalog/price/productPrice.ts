import type { CouponCondition, CouponInfo, UserCoupon } from '../../net/records/UserCoupon';
import { serverNow } from '../../stores/serverClock';
import { isCouponUsable } from '../../stores/user/isCouponUsable';
import { applyRate } from '../../text/applyRate';
import { CouponType } from '../../ui/CouponType';
import { discountRateOf } from './discountRateOf';

/** Won. A cheaper product takes no coupon, and no coupon leaves less than `minPriceAfterCoupon`. */
export const minPriceForCoupon = 101;
export const minPriceAfterCoupon = 100;
/** Of a percentage coupon that names no limit. */
const defaultMaxDiscount = 10_000_000;

interface CouponScope {
  itemId: string;
  /** Empty when the product has no seller. */
  sellerId: string;
}

interface CouponPriceInput extends CouponScope {
  teamPurchasePrice: number;
  userCoupons: readonly UserCoupon[];
  /** A guest's coupons wait for the sign-up. */
  userLoggedIn: boolean;
}

interface PriceInput extends CouponPriceInput {
  individualPurchasePrice: number;
}

/** What a card shows and what is logged of it, in won. */
export interface ProductPrice {
  couponApplied: boolean;
  couponAppliedPrice: number | null;
  teamPurchasePrice: number;
  /** The whole discount, also where the price cannot fall that far. */
  couponDiscountPrice: number | null;
  /** Whole percent below the price of a single purchase; negative above it. */
  discountRate: number;
  individualPurchasePrice: number;
}

/** A seller's offer is for the whole shop or for a product: checkout takes it so. */
export const isSellerCouponFor = (
  { type, subType, sellerId, itemId }: CouponCondition,
  product: CouponScope,
): boolean =>
  type === 'bySeller' &&
  subType !== CouponType.MultiPurchaseCoupon &&
  (sellerId ? sellerId === product.sellerId : itemId === product.itemId);

/** Its coupons are good for its own products alone, and a price doesn't know which these are. */
export const campaignCouponOrigin = 'summerBlackFriday25';
export const isCampaignCoupon = ({ couponInfo }: UserCoupon) =>
  couponInfo?.origin === campaignCouponOrigin;

/**
 * The coupons that are good for one piece of the product now. A coupon for a theme, a deal or a screen never is, here.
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

/** What a coupon takes off the price of one piece. */
export function getCouponDiscount(coupon: CouponInfo | undefined, price: number): number {
  // Checkout would not take the coupon.
  if (!coupon || price < (coupon.minOrderPrice || 0)) return 0;
  if (coupon.discountType === 'percentage')
    return Math.min(applyRate(price, coupon.value), coupon.maxDiscountAmount || defaultMaxDiscount);
  return coupon.discountType === 'amount' ? coupon.value : 0;
}

/** The coupon that takes most off the price of one piece. */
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

/** The largest discount that one of the user's coupons gives on the product, or null. */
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
 * The price of a catalog product with the user's best coupon. Checkout begins with it; the older lists and the cart
 * count by rules of their own.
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

/** As `getProductPrice`, or as if the user had no coupon. */
export const calculateProductPrice = ({
  ignoreCoupon,
  ...product
}: PriceInput & { ignoreCoupon: boolean }): ProductPrice =>
  getProductPrice({ ...product, userLoggedIn: product.userLoggedIn && !ignoreCoupon });
