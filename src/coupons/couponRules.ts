import { isInTheme } from '../catalog/legacy/legacyCouponPrice';
import { campaignCouponOrigin, isCampaignCoupon } from '../catalog/price/productPrice';
import { entryPointOf } from '../navigation/entryPoint';
import type { ThemeDeal } from '../net/endpoints/deals';
import { CouponType } from '../net/records/CouponType';
import type { Order } from '../net/records/Order';
import type { UserCoupon } from '../net/records/UserCoupon';
import { priceBeforeCouponOf } from '../stores/order/prices';
import { isSameId } from '../text/isSameId';

interface CouponContext {
  order: Order;
  coupon: UserCoupon;
  themeDealInfos: readonly ThemeDeal[];
}

interface Rule {
  allows: (context: CouponContext) => boolean;
  message: string;
}

const isForItem = ({ order, coupon }: CouponContext) =>
  isSameId(order.itemInfo.itemId, coupon.condition?.itemId);

const getSale = ({ order }: CouponContext) => entryPointOf(order.itemInfo.enteringComponent).sale;

const minOrderPriceRule: Rule = {
  // The minimum price applies to the price before the coupon discount.
  allows: ({ order, coupon }) =>
    priceBeforeCouponOf(order) >= (coupon.couponInfo?.minOrderPrice ?? 0),
  message: '해당 쿠폰은 특정 금액 이상 구매하실 때 사용하실 수 있어요!',
};

/** A coupon with an unknown condition is accepted only if it has a minimum price. */
const unknownConditionRule: Rule = {
  allows: ({ coupon }) => Boolean(coupon.couponInfo?.minOrderPrice),
  message: '이 상품에는 사용할 수 없는 쿠폰이에요.',
};

const rules: Record<string, Rule> = {
  ThemeDeal: {
    allows: ({ order, coupon, themeDealInfos }) =>
      isInTheme(themeDealInfos, order.itemInfo.itemId, coupon.condition?.themeDealLargeCategory),
    message: '기획전 쿠폰은 해당 테마 상품에만 사용하실 수 있어요!',
  },
  SeasonDeal: {
    allows: ({ order, coupon }) =>
      order.itemInfo.enteringComponent === `seasonDeal_tab${coupon.condition?.tabIndex}`,
    message: '기획전 쿠폰은 다운로드 받은 탭의 상품에 대해서만 사용하실 수 있어요!',
  },
  LureDeal: {
    allows: (context) => getSale(context) === 'lureDeal',
    message: '순삭특가 상품에만 이 쿠폰을 사용하실 수 있어요!',
  },
  GoldenTimeDeal: {
    allows: (context) => getSale(context) === 'goldenTimeDeal',
    message: '황금특가 상품에만 이 쿠폰을 사용하실 수 있어요!',
  },
  TenKDeal: {
    allows: ({ order }) => Boolean(order.itemInfo.isEventDeal),
    message: '해당 쿠폰은 만인딜이 진행 중인 상품에만 사용하실 수 있어요!',
  },
  bySeller: {
    allows: ({ order, coupon }) => isSameId(order.itemInfo.sellerId, coupon.condition?.sellerId),
    message: '해당 쿠폰은 특정 판매자 상품에만 사용하실 수 있어요!',
  },
  itemBySeller: {
    allows: isForItem,
    message: '해당 쿠폰은 특정 상품에만 사용하실 수 있어요!',
  },
  multiBySeller: {
    allows: (context) => isForItem(context) && (context.order.quantity ?? 0) >= 2,
    message: '해당 쿠폰은 특정 상품을 2개 이상 구매하는 경우에만 사용하실 수 있어요!',
  },
  newUserOnlyViral: {
    allows: ({ order }) => order.itemInfo.characteristicItem?.dealType === 'newUserOnlyViral',
    message: '해당 쿠폰은 새친구와 함께하는 할인 팀구매 상품에만 사용하실 수 있어요!',
  },
};

/**
 * Returns the key of the coupon's rule. Sellers' coupons have three rules: for all products of the seller, for one
 * product, and for at least two pieces of one product.
 */
function ruleTypeOf({ condition }: UserCoupon): string | undefined {
  if (condition?.type !== 'bySeller' || condition.sellerId) return condition?.type;
  if (condition.itemId && !condition.subType) return 'itemBySeller';
  return condition.subType === CouponType.MultiPurchaseCoupon ? 'multiBySeller' : 'bySeller';
}

function conditionRuleOf(coupon: UserCoupon): Rule | undefined {
  const type = ruleTypeOf(coupon);
  if (!type) return undefined;
  return Object.hasOwn(rules, type) ? rules[type] : unknownConditionRule;
}

/** These sales exclude coupons. */
export const isFromFixedPriceSale = (enteringComponent?: string): boolean =>
  entryPointOf(enteringComponent).sale === 'fixedPrice';

export const acceptsCoupons = ({ itemInfo: { characteristicItem, enteringComponent } }: Order) =>
  !characteristicItem?.isTreasureHuntItem && !isFromFixedPriceSale(enteringComponent);

export const filterOfferedCoupons = ({ itemInfo }: Order, coupons: readonly UserCoupon[]) =>
  coupons.filter(
    (coupon) =>
      !isCampaignCoupon(coupon) || itemInfo.characteristicItem?.dealType === campaignCouponOrigin,
  );

const isFirstPurchaseDeal = ({ itemInfo }: Order) =>
  itemInfo.characteristicItem?.dealType === 'firstConversionNudgeDeal';

export function checkCoupon(
  order: Order,
  coupon: UserCoupon,
  themeDealInfos: readonly ThemeDeal[],
): { disabled: boolean; message?: string } {
  if (isFirstPurchaseDeal(order))
    return { disabled: true, message: '첫 구매 혜택 상품에는 쿠폰 사용이 어려워요!' };
  const violatedRule = [conditionRuleOf(coupon), minOrderPriceRule].find(
    (rule) => rule?.allows({ order, coupon, themeDealInfos }) === false,
  );
  return { disabled: violatedRule !== undefined, message: violatedRule?.message };
}

/**
 * Returns whether checkout may preselect the coupon. Excludes coupons for two or more pieces, and coupons with an unknown
 * condition, because the backend may refuse them.
 */
export const canPreselectCoupon = (
  order: Order,
  coupon: UserCoupon,
  themeDealInfos: readonly ThemeDeal[],
): boolean =>
  coupon.condition?.subType !== CouponType.MultiPurchaseCoupon &&
  conditionRuleOf(coupon) !== unknownConditionRule &&
  !checkCoupon(order, coupon, themeDealInfos).disabled;

/** Returns whether this coupon is a reason to show the coupon button. */
export const checkCouponCondition = (order: Order, coupon: UserCoupon): boolean =>
  !isFirstPurchaseDeal(order) &&
  // Doesn't check the theme of a coupon, because the theme's products may not be loaded yet.
  (!coupon.condition ||
    ruleTypeOf(coupon) === 'ThemeDeal' ||
    !checkCoupon(order, coupon, []).disabled);
