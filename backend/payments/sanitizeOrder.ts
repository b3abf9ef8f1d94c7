import type { Order as SentOrder } from '../../src/net/records/Order';
import type { AddressInfo } from '../../src/net/records/UserInfo';
import { findAddress } from '../../src/stores/user/findAddress';
import type { Database } from '../books/createDatabase';
import type { Order } from '../books/OrderRepository';
import { orderedProduct } from '../catalogue/itemRecords';
import { pickFields } from '../server/Backend';
import type { User } from '../server/User';

const orderFields = [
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
const itemInfoFields = [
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

const characteristicFields = [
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

const selectedOptionFields = [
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
export function sanitizeOrder({ products }: Database, user: User, sent: SentOrder): Partial<Order> {
  const { itemInfo, selectedOption, optionIndices, addressInfo } = sent;
  const product = products.with(itemInfo?.itemId);
  const ordered = product && orderedProduct(product);
  const wanted = {
    ...pickFields(sent, orderFields),
    ...(selectedOption && { selectedOption: pickFields(selectedOption, selectedOptionFields) }),
    ...(optionIndices && { optionIndices: pickFields(optionIndices, ['0', '1']) }),
    ...(addressInfo && { addressInfo: addressOf(user, addressInfo) ?? {} }),
    categoryInfo: ordered?.categoryInfo,
    itemInfo: {
      ...ordered?.itemInfo,
      ...pickFields(itemInfo, itemInfoFields),
      ...(ordered && {
        // The positions of the chosen options belong to the list that the buyer has seen.
        optionsInfo: itemInfo.optionsInfo ?? ordered.itemInfo.optionsInfo,
        characteristicItem: {
          ...pickFields(itemInfo.characteristicItem, characteristicFields),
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
