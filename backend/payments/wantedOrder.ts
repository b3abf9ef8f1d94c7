import type { Order as SentOrder } from '../../src/net/records/Order';
import type { AddressInfo } from '../../src/net/records/UserInfo';
import { findAddress } from '../../src/stores/user/findAddress';
import type { Books } from '../books/createBooks';
import type { Order } from '../books/OrderBook';
import { orderedProduct } from '../catalogue/itemRecords';
import { fieldsOf } from '../server/Backend';
import type { User } from '../server/User';

const choices = [
  'quantity',
  'isTeamDeal',
  'teamDealId',
  'isInitialTeamDealLinkInvited',
  'totalPrice',
  'taxFreeAmount',
  'shippingFee',
  'initialLinkShareDiscountAmount',
  'orderIndicator',
] as const;

/** How the buyer came to the product, and which of its offers they take. */
const way = [
  'enteringComponent',
  'initialComponent',
  'isFrom',
  'journeyBlock',
  'impressionId',
  'visitId',
  'query',
  'source',
  'cpmAdSetId',
  'skuCatalogId',
  'invitorId',
  'zumivoInvitorId',
  'invitedOrderId',
  'isTaxFree',
  'isCashbackItem',
  'isCheckInDealItem',
  'isEventDeal',
  'isLotteryItem',
  'isUnrestartableItem',
  'teamPurchasePrice',
  'individualPurchasePrice',
] as const;

const marks = [
  'dealType',
  'commissionRate',
  'roas',
  'gifticon',
  'viralEngineType',
  'isCartOrder',
  'isDealOngoing',
  'isEventOnlyItem',
  'isReviewExperienceItem',
  'isSampleExperienceItem',
  'isSecretItem',
  'isTreasureHuntItem',
  'isZeroWonStoreItem',
  'notChangeOrderCount',
  'removeNaviationStack',
] as const;

const option = [
  '0',
  '1',
  '_id',
  'teamPurchasePrice',
  'individualPurchasePrice',
  'platformSupportPrice',
  'originalPlatformSupportPrice',
  'priceDifference',
  'isViralOption',
  'optionCode',
  'grovioWaterReward',
  'grovioFertilizerSetReward',
] as const;

/**
 * What a buyer decides about an order that isn't paid yet. All else is left out: the shop itself knows the product, the
 * address under its id and what has happened to the order. What it costs is reckoned anew with the payment.
 */
export function wantedOrder({ products }: Books, user: User, sent: SentOrder): Partial<Order> {
  const { itemInfo, selectedOption, optionIndices, addressInfo } = sent;
  const product = products.with(itemInfo?.itemId);
  const ordered = product && orderedProduct(product);
  const wanted = {
    ...fieldsOf(sent, choices),
    ...(selectedOption && { selectedOption: fieldsOf(selectedOption, option) }),
    ...(optionIndices && { optionIndices: fieldsOf(optionIndices, ['0', '1']) }),
    ...(addressInfo && { addressInfo: addressOf(user, addressInfo) ?? {} }),
    categoryInfo: ordered?.categoryInfo,
    itemInfo: {
      ...ordered?.itemInfo,
      ...fieldsOf(itemInfo, way),
      ...(ordered && {
        // The positions of the chosen options belong to the list that the buyer has seen.
        optionsInfo: itemInfo.optionsInfo ?? ordered.itemInfo.optionsInfo,
        characteristicItem: {
          ...fieldsOf(itemInfo.characteristicItem, marks),
          ...ordered.itemInfo.characteristicItem,
        },
      }),
    },
  };
  return wanted as Partial<Order>;
}

/** An address of the user's own. */
export const addressOf = ({ addressesInfo }: User, sent: Partial<AddressInfo> | undefined) =>
  findAddress(addressesInfo, sent);
