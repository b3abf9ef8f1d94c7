/*
 * Checks one order against the server's own data and recomputes its price. Availability and limits
 * come first, then the team, unit price, address and coupon, since the coupon check needs the unit
 * price and the final amount needs all of them. The client's total must equal the recomputed
 * amount. `verifyCart` combines the results, and `pay` copies `verifiedFields` onto the stored
 * order.
 */
import type { Order } from '../../src/net/records/Order';
import { calculateCartItemPrice } from '../../src/stores/order/calculateCartItemPrice';
import { getShippingFee } from '../../src/stores/order/getShippingFee';
import type { Coupon } from '../database/CouponRepository';
import type { Database } from '../database/createDatabase';
import type { Team } from '../database/TeamRepository';
import { isRipe } from '../farm/farm';
import { ruralAreaShippingFeeInfo } from '../orders/shipping';
import { findProductInvitation } from '../people/receivedLinks';
import { reviewCouponAmountOf } from '../reviews/reviewEvent';
import type { Product, Variant } from '../seeds/Product';
import type { User } from '../server/User';
import { assertPurchasable, priceChangedMessage } from './PurchaseError';
import { findUserAddress } from './sanitizeOrder';
import { verifyUnitPrice } from './verifyUnitPrice';

interface Purchase {
  product: Product;
  variant: Variant;
  quantity: number;
  coupon?: Coupon;
  team?: Team;
  /** Points that are charged in addition to the price. */
  points: number;
  /**
   * Covers the whole quantity, not one unit.
   */
  cashback: number;
  /** Whether a team order is shipped without waiting for other members. */
  isEventDeal: boolean;
  /** Value in won of the coupon for writing a review. */
  reviewCouponValue?: number;
  /**
   * `verifyCart` allows one such order per payment.
   */
  isFirstPurchase: boolean;
  /**
   * The price to charge for this order, with shipping and discounts included. `pay` adds these up
   * and splits a payment's discount by them.
   */
  amount: number;
  verifiedFields: Pick<
    Order,
    | 'addressInfo'
    | 'selectedOption'
    | 'selectedCouponInfo'
    | 'totalPrice'
    | 'shippingFee'
    | 'initialLinkShareDiscountAmount'
  >;
}

/** Returns the existing team to join, or `undefined` if the user opens a new team or buys alone. */
function findJoinableTeam(
  { teams }: Database,
  user: User,
  { isTeamDeal, teamDealId }: Order,
  product: Product,
) {
  // A team id without `isTeamDeal` is ignored, so the order counts as a purchase alone.
  if (!isTeamDeal || !teamDealId) return undefined;
  const team = teams.findById(teamDealId);
  // Fails for an unknown team as well as for a team of another product, so the checks below can
  // rely on `team`.
  assertPurchasable(team?.product === product, '참여할 수 없는 팀구매예요.');
  assertPurchasable(!teams.isFull(team), '팀구매 인원이 모두 모였어요. 새 팀구매를 시작해주세요.');
  assertPurchasable(!teams.hasEnded(team), '팀구매 시간이 끝났어요. 새 팀구매를 시작해주세요.');
  assertPurchasable(!team.members.some(({ _id }) => _id === user._id), '이미 참여한 팀구매예요.');
  return team;
}

function findApplicableCoupon(
  { coupons }: Database,
  user: User,
  couponId: string | undefined,
  { product, unitPrice, quantity }: { product: Product; unitPrice: number; quantity: number },
) {
  if (!couponId) return undefined;
  const coupon = coupons.getUsable(user).find(({ _id }) => _id === couponId);
  assertPurchasable(coupon && !coupon.paidOrderId, '사용할 수 없는 쿠폰이에요.');
  // Conditions that the coupon doesn't set default to the product's own values, so they pass the
  // comparison below.
  const { itemId = product._id, sellerId = product.sellerId, subType } = coupon.condition ?? {};
  const isApplicable =
    itemId === product._id &&
    sellerId === product.sellerId &&
    (subType !== 'multiPurchase' || quantity >= 2);
  assertPurchasable(isApplicable, '이 상품에는 사용할 수 없는 쿠폰이에요.');
  const { minOrderPrice = 0 } = coupon.couponInfo;
  // Compares the price before shipping and discounts: 2 units at 6000 make 12000, which meets a
  // minimum of 10000.
  assertPurchasable(unitPrice * quantity >= minOrderPrice, '쿠폰의 최소 주문 금액보다 적어요.');
  return coupon;
}

/** Throws a `PurchaseError` if the user can't buy, or if the client's price is wrong. */
export function verifyOrder(database: Database, user: User, sentOrder: Order): Purchase {
  // A missing quantity becomes 0 and is refused by the check for positive integers below.
  const { itemInfo, selectedOption, quantity = 0, selectedCouponInfo, addressInfo } = sentOrder;
  const product = database.products.findById(itemInfo?.itemId);
  const variant = product?.variants.find(({ _id }) => _id === selectedOption?._id);
  assertPurchasable(product && variant, '더 이상 판매하지 않는 상품이에요.');
  assertPurchasable(Number.isInteger(quantity) && quantity > 0, '수량을 다시 선택해주세요.');
  assertPurchasable(!variant.soldOut && variant.stock >= quantity, '선택하신 옵션이 품절되었어요.');
  assertPurchasable(
    !product.isGrovioItem || isRipe(user),
    '먼저 그로비오에서 작물을 다 키워주세요.',
  );
  assertPurchasable(
    !product.ageLimited || user.isAdultAuthenticated,
    '성인만 구매할 수 있는 상품이에요. 먼저 본인인증을 해주세요.',
  );
  const limit = product.purchaseLimits;
  // A missing or zero limit means no limit.
  assertPurchasable(!limit || quantity <= limit, `한 번에 ${limit}개까지 구매할 수 있어요.`);

  const team = findJoinableTeam(database, user, sentOrder, product);
  const { unitPrice, unitCashback, points, isEventDeal, isFirstPurchase, verifiedOption } =
    verifyUnitPrice(database, user, sentOrder, product, variant);

  const address = findUserAddress(user, addressInfo);
  assertPurchasable(address, '배송지를 확인해주세요.');
  // Uses the postcode of the user's saved address, not the one in the request.
  const shippingFee = getShippingFee(address.postcode, ruralAreaShippingFeeInfo);

  const coupon = findApplicableCoupon(database, user, selectedCouponInfo?._id, {
    product,
    unitPrice,
    quantity,
  });
  // The client's claim of an invitation isn't enough. The user must have received an invitation
  // for this product that has an order id, and must have no paid order yet.
  const isInvited =
    Boolean(
      sentOrder.isInitialTeamDealLinkInvited && itemInfo.invitorId && itemInfo.invitedOrderId,
    ) &&
    findProductInvitation(database, user, product._id)?.orderId !== undefined &&
    !database.orders.forUser(user).some(({ payedAt }) => payedAt);
  const { amount, finalDiscountAmount, ...price } = calculateCartItemPrice({
    unitPrice,
    quantity,
    shippingFee,
    coupon: coupon?.couponInfo,
    isInvited,
  });
  const { totalPrice = 0, initialLinkShareDiscountAmount = 0 } = sentOrder;
  // The totals must match exactly. For example, a total of 12000 with 3000 for shipping and a link
  // discount of 1000 passes only if the amount is 14000.
  assertPurchasable(
    totalPrice + (sentOrder.shippingFee ?? 0) - initialLinkShareDiscountAmount === amount,
    priceChangedMessage,
  );
  const reviewCouponValue =
    itemInfo.enteringComponent === 'ReviewEventItemListScreen'
      ? reviewCouponAmountOf(product)
      : undefined;
  // Without a coupon, `selectedCouponInfo` becomes an empty object, so the stored order keeps no
  // coupon that wasn't verified.
  const verifiedFields = {
    ...price,
    shippingFee,
    addressInfo: address,
    selectedOption: verifiedOption,
    selectedCouponInfo: coupon
      ? { ...coupon, orderId: sentOrder._id!, orderIndex: 0, finalDiscountAmount }
      : {},
  };
  return {
    product,
    variant,
    quantity,
    coupon,
    team,
    points,
    cashback: unitCashback * quantity,
    isEventDeal,
    reviewCouponValue,
    isFirstPurchase,
    amount,
    verifiedFields,
  };
}
