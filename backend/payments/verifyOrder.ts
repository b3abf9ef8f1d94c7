import type { Order } from '../../src/net/records/Order';
import {
  calculateCartItemPrice,
  pointsForDiscount,
} from '../../src/stores/order/calculateCartItemPrice';
import { getShippingFee } from '../../src/stores/order/getShippingFee';
import { cashbackOf, teamPriceOf } from '../catalog/variantGroups';
import type { Coupon } from '../database/CouponRepository';
import type { Database } from '../database/createDatabase';
import type { Team } from '../database/TeamRepository';
import { runningDealForUser } from '../deals/deals';
import { isRipe } from '../farm/farm';
import { ruralAreaShippingFeeInfo } from '../orders/shipping';
import { findProductInvitation } from '../people/receivedLinks';
import { reviewCouponAmountOf } from '../reviews/reviewEvent';
import type { Product, Variant } from '../seeds/Product';
import { pickFields } from '../server/Feature';
import type { User } from '../server/User';
import { findUserAddress } from './sanitizeOrder';

interface Purchase {
  product: Product;
  variant: Variant;
  quantity: number;
  coupon?: Coupon;
  /** The team that the buyer joins. */
  team?: Team;
  /** What the price costs besides money. */
  points: number;
  /** What comes back in points once the parcel has arrived. */
  cashback: number;
  /** It costs as much as in a team, but nobody else has to buy. */
  isEventDeal: boolean;
  /** Won, of the coupon that the buyer was promised for a review. */
  reviewCouponValue?: number;
  /** At the price that nobody has who has bought before. */
  isFirstPurchase: boolean;
  amount: number;
  /** Where it goes and what it costs, as the paid order tells from then on. */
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

/** Why somebody can't buy, in a sentence for them. */
export class PurchaseError extends Error {}

const assertPurchasable: <Fact>(condition: Fact, message: string) => asserts condition = (
  condition,
  message,
) => {
  if (!condition) throw new PurchaseError(message);
};

const pointDeal = 'checkInDeal';
const firstPurchaseDeal = 'firstConversionNudgeDeal';

const priceChangedMessage = '상품 가격이 바뀌었어요. 상품 페이지에서 다시 확인해주세요.';

/**
 * What an order comes to by the database: product, option, stock, team, coupon and price. What the application
 * says of these is compared and never believed.
 */
export function verifyOrder(database: Database, user: User, sentOrder: Order): Purchase {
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
  assertPurchasable(!limit || quantity <= limit, `한 번에 ${limit}개까지 구매할 수 있어요.`);

  const team =
    sentOrder.teamDealId && sentOrder.isTeamDeal
      ? database.teams.findById(sentOrder.teamDealId)
      : undefined;
  if (sentOrder.isTeamDeal && sentOrder.teamDealId) {
    assertPurchasable(team?.product === product, '참여할 수 없는 팀구매예요.');
    assertPurchasable(
      !database.teams.isFull(team),
      '팀구매 인원이 모두 모였어요. 새 팀구매를 시작해주세요.',
    );
    assertPurchasable(
      !database.teams.hasEnded(team),
      '팀구매 시간이 끝났어요. 새 팀구매를 시작해주세요.',
    );
    assertPurchasable(!team.members.some(({ _id }) => _id === user._id), '이미 참여한 팀구매예요.');
  }

  const { isCheckInDealItem, characteristicItem, enteringComponent } = itemInfo;
  const shownDealType = characteristicItem?.dealType;
  // Only orders marked as a point deal are charged points, and only they get its price.
  const dealType = isCheckInDealItem
    ? pointDeal
    : shownDealType === pointDeal
      ? undefined
      : shownDealType;
  const deal = runningDealForUser(database, user, product, { dealType, useFallback: true });
  // Links lead to the ordinary price of a product that others see in a deal.
  const hasTeamPrice = sentOrder.isTeamDeal || user.meetUpInfo?.meetUpCompleted;
  const teamPurchasePrice = [teamPriceOf(variant, deal), variant.teamPurchasePrice].find(
    (price) => price === selectedOption?.teamPurchasePrice,
  );
  const { individualPurchasePrice } = variant;
  const unitPrice = hasTeamPrice ? teamPurchasePrice : individualPurchasePrice;
  assertPurchasable(unitPrice !== undefined, priceChangedMessage);
  const isFirstPurchase = deal?.type === firstPurchaseDeal && unitPrice < variant.teamPurchasePrice;
  if (isFirstPurchase) {
    assertPurchasable(!user.isPayedUser && quantity === 1, '첫 구매 상품은 1번만 구매가 가능해요!');
    assertPurchasable(!selectedCouponInfo?._id, '첫 구매 혜택 상품에는 쿠폰 사용이 어려워요!');
  }
  const points = isCheckInDealItem
    ? pointsForDiscount(Math.max(variant.teamPurchasePrice - unitPrice, 0) * quantity)
    : 0;
  // Who pays the price of the deal has had it already.
  const unitCashback =
    itemInfo.isCashbackItem && unitPrice >= variant.teamPurchasePrice
      ? cashbackOf(product, variant, database.clock.now())
      : 0;
  assertPurchasable(
    !itemInfo.isCashbackItem || unitCashback >= -(selectedOption?.platformSupportPrice ?? 0),
    priceChangedMessage,
  );
  const isEventDeal = product.isGrovioItem || Boolean(itemInfo.isEventDeal && unitCashback);
  assertPurchasable(isEventDeal || !itemInfo.isEventDeal, priceChangedMessage);

  const address = findUserAddress(user, addressInfo);
  assertPurchasable(address, '배송지를 확인해주세요.');
  const shippingFee = getShippingFee(address.postcode, ruralAreaShippingFeeInfo);

  const couponId = selectedCouponInfo?._id;
  const coupon = couponId
    ? database.coupons.getUsable(user).find(({ _id }) => _id === couponId)
    : undefined;
  assertPurchasable(!couponId || (coupon && !coupon.paidOrderId), '사용할 수 없는 쿠폰이에요.');
  const { itemId = product._id, sellerId = product.sellerId, subType } = coupon?.condition ?? {};
  const isCouponApplicable =
    itemId === product._id &&
    sellerId === product.sellerId &&
    (subType !== 'multiPurchase' || quantity >= 2);
  assertPurchasable(isCouponApplicable, '이 상품에는 사용할 수 없는 쿠폰이에요.');
  const { minOrderPrice = 0 } = coupon?.couponInfo ?? {};
  assertPurchasable(unitPrice * quantity >= minOrderPrice, '쿠폰의 최소 주문 금액보다 적어요.');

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
  assertPurchasable(
    totalPrice + (sentOrder.shippingFee ?? 0) - initialLinkShareDiscountAmount === amount,
    priceChangedMessage,
  );
  const reviewCouponValue =
    enteringComponent === 'ReviewEventItemListScreen' ? reviewCouponAmountOf(product) : undefined;
  const verifiedFields = {
    ...price,
    shippingFee,
    addressInfo: address,
    selectedOption: {
      ...pickFields(selectedOption, ['0', '1', '_id', 'platformSupportPrice', 'isViralOption']),
      individualPurchasePrice,
      teamPurchasePrice: teamPurchasePrice ?? variant.teamPurchasePrice,
      ...(unitCashback && { platformSupportPrice: -unitCashback }),
      ...(points && { priceDifference: variant.teamPurchasePrice - unitPrice }),
    } as Order['selectedOption'],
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
