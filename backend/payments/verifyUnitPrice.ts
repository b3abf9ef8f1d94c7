import type { Order } from '../../src/net/records/Order';
import { pointsForDiscount } from '../../src/stores/order/calculateCartItemPrice';
import { cashbackOf, teamPriceOf } from '../catalog/variantGroups';
import type { Database } from '../database/createDatabase';
import { runningDealForUser } from '../deals/deals';
import type { Product, Variant } from '../seeds/Product';
import { pickFields } from '../server/Feature';
import type { User } from '../server/User';
import { assertPurchasable, priceChangedMessage } from './PurchaseError';

const pointDeal = 'checkInDeal';
const firstPurchaseDeal = 'firstConversionNudgeDeal';

/**
 * Returns the unit price, points and cash back for an order. Throws a `PurchaseError` if the user can't get the order's
 * team price, deal or cash back.
 */
export function verifyUnitPrice(
  database: Database,
  user: User,
  { itemInfo, selectedOption, selectedCouponInfo, isTeamDeal, quantity = 0 }: Order,
  product: Product,
  variant: Variant,
) {
  const { isCheckInDealItem, characteristicItem } = itemInfo;
  const shownDealType = characteristicItem?.dealType;
  // Ignores the point deal unless `isCheckInDealItem` is set. Otherwise, users would get the deal's price without
  // paying points.
  const dealType = isCheckInDealItem
    ? pointDeal
    : shownDealType === pointDeal
      ? undefined
      : shownDealType;
  const deal = runningDealForUser(database, user, product, { dealType, useFallback: true });
  const hasTeamPrice = isTeamDeal || user.meetUpInfo?.meetUpCompleted;
  // Some pages show the ordinary team price even during a deal, so both prices are accepted.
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
  // No cash back on top of a deal price.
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
  const verifiedOption = {
    ...pickFields(selectedOption, ['0', '1', '_id', 'platformSupportPrice', 'isViralOption']),
    individualPurchasePrice,
    teamPurchasePrice: teamPurchasePrice ?? variant.teamPurchasePrice,
    ...(unitCashback && { platformSupportPrice: -unitCashback }),
    ...(points && { priceDifference: variant.teamPurchasePrice - unitPrice }),
  } as Order['selectedOption'];
  return { unitPrice, unitCashback, points, isEventDeal, isFirstPurchase, verifiedOption };
}
