import type { PressedProduct } from '../navigation/ProductDetailScreenParams';
import { ItemStore } from '../stores/ItemStore';

interface ScreenRoute {
  name: string;
  params?: object;
}

export const productPages = ['ProductDetailScreen', 'MainStackDItemScreen'];

/**
 * Who somebody is, how to reach them, who their friends are, and keys that let others in. The log may know none of it,
 * however deep it stands in a parameter: whoever hands a screen more of the kind adds it here.
 */
const untold = new Set([
  'userName',
  'userId',
  'phoneNumber',
  'contactNumber',
  'email',
  'address',
  'checkInAlarmConsent',
  'checkInAlarmTime',
  'userPurchaseFrequencyType',
  'friendId',
  'invitorId',
  'zumivoInvitorId',
  'wateringInvitorId',
  'lastVisitedGganbuId',
  'checkInInvitorName',
  'token',
  'userToken',
  'grovioKey',
  'groviokey',
  // These say nothing of anybody, but the one is told beside the parameters, and the other lists all products of a seller.
  'previous_screen_name',
  'sellerItemStats',
]);

/**
 * Most records that screens hand each other are orders, addresses and reviews. These tell of the shop alone, and are short:
 * the tree of all categories would take a slow line longer than the screen.
 */
const recordsOfShop = new Set([
  'categoryInfo',
  'commonPurchaseReward',
  'data',
  'dynamicLinkParams',
  'eventPageMapping',
  'itemInfo',
  'itemInfoList',
  'itemRefundReasonData',
  'mediumCategories',
  'optionIdsSkuCatalogIdMap',
  'params',
  'parsedData',
  'payload',
  'photoReviewData',
  'requiredInfo',
  'screenInfo',
  'selectedOption',
  'sellerInfo',
  'shippingInfo',
  'smallCategories',
]);

const isWord = (value: unknown) => value === null || typeof value !== 'object';
const isOfShop = ([name, value]: [string, unknown]) =>
  isWord(value) || (Array.isArray(value) && value.every(isWord)) || recordsOfShop.has(name);

/** Behind an address stand sessions, and what somebody has typed. */
const isAddress = (value: unknown): value is string =>
  typeof value === 'string' && /^([a-z][\w+.-]*:\/)?\//i.test(value);

/** What a page view tells of a screen: where the user came from and what is shown there. */
export function getPayloadFromRoute({ name, params = {} }: ScreenRoute): Record<string, unknown> {
  const isProduct = productPages.includes(name);
  const { itemInfo, ...more } = params as { itemInfo?: PressedProduct | null };
  const told = Object.entries(isProduct ? more : params).filter(isOfShop);
  const payload = JSON.parse(
    JSON.stringify(Object.fromEntries(told), (key, value) => {
      if (untold.has(key)) return undefined;
      return isAddress(value) ? value.split(/[?#]/)[0] : value;
    }),
  );
  if (!isProduct) return payload;

  const { itemId, recoMeta, newRecoMeta } = itemInfo ?? {};
  return {
    ...payload,
    itemId: payload.itemId ?? itemId,
    recoMeta: newRecoMeta ? null : (recoMeta ?? null),
    newRecoMeta: newRecoMeta ?? null,
    journeyBlock: ItemStore.journeyBlock,
  };
}
