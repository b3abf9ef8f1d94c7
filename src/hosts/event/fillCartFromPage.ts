import { BackendApis } from '../../net/BackendApis';
import type { LegacyItem } from '../../net/records/LegacyItem';
import type { OptionPrice, OptionsInfo, OrderItemInfo } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { ItemStore } from '../../stores/ItemStore';
import { OrderStore } from '../../stores/OrderStore';
import { parseViralItemOptions } from './parseViralItemOptions';

export interface PageOrder {
  itemId: string;
  type?: string;
  enteringComponent?: string;
  invitorId?: string;
  /** Name of the event's page, to which the user returns after the order. */
  eventPageMapping: string;
}

interface SharedItem extends LegacyItem {
  sellerInfo?: {
    sellerId?: string;
    /** Other sellers of the same product. */
    sharedSellerIds?: string[];
    /** `sellerId` gets this share of the orders (0 to 1). The sellers in `sharedSellerIds` get the rest. */
    orderRatio?: number;
  };
}

/** Picks one of the product's sellers at random. */
function pickSeller({ sellerInfo, optionsInfo }: SharedItem) {
  const { sellerId, sharedSellerIds = [], orderRatio = 1 } = sellerInfo ?? {};
  const options = optionsInfo as OptionsInfo;
  if (!sharedSellerIds.length || Math.random() <= orderRatio) return { sellerId, options };
  const sellerIndex = Math.floor(Math.random() * sharedSellerIds.length);
  return {
    sellerId: sharedSellerIds[sellerIndex],
    options: parseViralItemOptions(options, sellerIndex),
  };
}

const copiedFields = [
  'shippingInfo',
  'teamPurchasePrice',
  'individualPurchasePrice',
  'purchaseLimits',
  'teamDealThreshold',
  'isViralItem',
  'isAgeLimited',
  'isUnrestartableItem',
  'isLotteryItem',
  'isNewUserOnlyItem',
  'lotteryAnnounceAt',
  'isCouponExchangeItem',
  'isMartItem',
  'timeDealStartedAt',
  'isTodaysBargain',
  'sellerInfo',
  'testingSkuGroup',
] as const;

/**
 * Replaces the cart with one product from an event's page. Returns `false` if the product can't be loaded or the user
 * has left the page.
 */
export async function fillCartFromPage(
  { itemId, type, enteringComponent = 'WebEventPage', invitorId, eventPageMapping }: PageOrder,
  isInFront: () => boolean,
): Promise<boolean> {
  const item: SharedItem | undefined = await BackendApis.getItemInfoV2({ itemId, type });
  // Leaves the cart unchanged if the user has left the page. Another screen may be using the cart for a payment.
  if (!isInFront()) return false;
  if (!item?.optionsInfo) {
    alert('상품을 받는 과정에서 문제가 생겼어요. 고객센터를 통해 문의해 주세요!');
    return false;
  }
  const { sellerId, options } = pickSeller(item);
  const itemInfo = {
    ...Object.fromEntries(copiedFields.map((field) => [field, item[field]])),
    itemId: item._id,
    itemTitle: item.itemTitle,
    itemImageUri: item.mainImageUris?.[0],
    optionsInfo: options,
    isTaxFree: Boolean(item.isTaxFree),
    sellerId,
    invitorId,
    invitedOrderId: '',
    characteristicItem: { ...item.characteristicItem, viralEngineType: eventPageMapping },
    source: 'App',
    pickUpAvailablePostCode: null,
    enteringComponent,
    isFrom: enteringComponent,
    impressionId: ItemStore.impressionId,
  } as OrderItemInfo;

  OrderStore.resetItemInfo();
  OrderStore.setItemInfoByIndex(itemInfo, 0);
  OrderStore.setItemQuantityByIndex(1, 0);
  const firstOption = options.optionPrices.flat()[0] as OptionPrice;
  const optionIndices = Object.fromEntries(options.optionNames.map((_, group) => [group, 0]));
  OrderStore.setItemSelectedOptionByIndex({ ...firstOption, ...optionIndices }, 0);
  OrderStore.setItemTotalPriceByIndex(OrderStore.currentItemTotalPrice, 0);
  OrderStore.setEventPageMapping(eventPageMapping);
  return true;
}
