/*
 * Turns an order sent by the client into fields that can be stored on an unpaid order. Lists of
 * allowed names filter the client's values, the catalog supplies the product data, and the address
 * is looked up among the user's own addresses. Prices kept here are provisional, since payment
 * overwrites them with verified ones.
 */
import type { Order as SentOrder } from '../../src/net/records/Order';
import type { AddressInfo } from '../../src/net/records/UserInfo';
import { findAddress } from '../../src/stores/user/findAddress';
import { toOrderedProduct } from '../catalog/itemRecords';
import type { Database } from '../database/createDatabase';
import type { Order } from '../database/OrderRepository';
import { pickFields } from '../server/Feature';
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

/**
 * These names are applied over the catalog's item record, so the client's value wins for them,
 * including the two prices.
 */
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

/**
 * Here the order is reversed: the catalog's characteristics are spread last and win over the
 * client's.
 */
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

/** Keeps the fields of an unpaid order that the client may set. The price is verified with the payment. */
export function sanitizeOrder(
  { products }: Database,
  user: User,
  sentOrder: SentOrder,
): Partial<Order> {
  const { itemInfo, selectedOption, optionIndices, addressInfo } = sentOrder;
  const product = products.findById(itemInfo?.itemId);
  // Stays `undefined` for an unknown product. The order then gets no catalog data, and
  // `verifyOrder` refuses it at payment.
  const productRecord = product && toOrderedProduct(product);
  // Option and address fields are added only if the client sent them, so an update without them
  // keeps the stored values. `itemInfo` is always replaced as a whole. An address that matches
  // none of the user's is stored as an empty object.
  const fields = {
    ...pickFields(sentOrder, orderFields),
    ...(selectedOption && { selectedOption: pickFields(selectedOption, selectedOptionFields) }),
    ...(optionIndices && { optionIndices: pickFields(optionIndices, ['0', '1']) }),
    ...(addressInfo && { addressInfo: findUserAddress(user, addressInfo) ?? {} }),
    categoryInfo: productRecord?.categoryInfo,
    itemInfo: {
      ...productRecord?.itemInfo,
      ...pickFields(itemInfo, itemInfoFields),
      ...(productRecord && {
        // Keeps the app's option list, because `optionIndices` contains positions in this list.
        optionsInfo: itemInfo.optionsInfo ?? productRecord.itemInfo.optionsInfo,
        characteristicItem: {
          ...pickFields(itemInfo.characteristicItem, characteristicFields),
          ...productRecord.itemInfo.characteristicItem,
        },
      }),
    },
  };
  return fields as Partial<Order>;
}

/**
 * Shared with `verifyOrder`, so saving and paying match addresses by the same rule.
 */
export const findUserAddress = (
  { addressesInfo }: User,
  sentAddress: Partial<AddressInfo> | undefined,
) => findAddress(addressesInfo, sentAddress);
