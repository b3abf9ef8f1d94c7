import type { PressedProduct } from '../navigation/ProductDetailScreenParams';
import { ItemStore } from '../stores/ItemStore';

interface ScreenRoute {
  name: string;
  params?: object;
}

export const productScreens = ['ProductDetailScreen', 'MainStackDItemScreen'];

/**
 * Who somebody is, how to reach them, who their friends are, and keys that let others in. The log may know none of it,
 * however deep it stands in a parameter. Links, pages and orders have names of their own for these, so that a part of the
 * name is enough: whoever hands a screen more of the kind adds it here.
 */
const personalDataKeys = new RegExp(
  [
    'user_?(name|id)$',
    'nickname',
    'birth',
    'phone',
    'contact',
    'e-?mail',
    'address(info)?$',
    'recipient',
    'receiver',
    'friend',
    'gganbu',
    'invit',
    'teamDealInfo',
    'token',
    'password',
    'grovioKey',
    'checkInAlarm',
    'userPurchaseFrequencyType',
    // These say nothing of anybody, but the one is told beside the parameters, and the other lists all products of a seller.
    'previous_screen_name',
    'sellerItemStats',
  ].join('|'),
  'i',
);

/**
 * Most records that screens hand each other are orders, addresses and reviews. These tell of the shop alone, and are short:
 * the tree of all categories would take a slow line longer than the screen.
 */
const loggableObjects = new Set([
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

const isPrimitive = (value: unknown) =>
  value === null || typeof value !== 'object' || value instanceof Date;
const isLoggable = ([name, value]: [string, unknown]) =>
  isPrimitive(value) ||
  (Array.isArray(value) && value.every(isPrimitive)) ||
  loggableObjects.has(name);

const isUrl = /^\s*([a-z][\w+.-]*:\/)?\//i;
/** What stands behind an address that is encoded, or has no beginning. A title may ask something. */
const urlQuery = /([?#]|%3F|%23)[^\s?#=]*?(=|%3D).*/is;
const personalDataPatterns = [
  // A mobile number
  /(\b0|\+82[- ]?)1\d[- ]?\d{3,4}[- ]?\d{4}\b/,
  // A mail address
  /(^|\s)[^\s/@]+@[^\s/@]+\.[a-z]+(\s|$)/i,
  // A record, which may hold anything
  /^\s*[[{]+"/,
];
const maxTextLength = 2000;

/** Behind an address stand sessions, and what somebody has typed. */
function redactText(value: string) {
  const text = value.slice(0, maxTextLength);
  if (personalDataPatterns.some((pattern) => pattern.test(text))) return undefined;
  return isUrl.test(text) ? text.split(/[?#]/)[0] : text.replace(urlQuery, '');
}

function redactParams(params: Record<string, unknown>): Record<string, unknown> {
  // A link can write anything here, and `name` is a person's. Deeper down it is the name of a category or an option.
  const linkParams = [params, params.params, params.dynamicLinkParams];
  try {
    const text = JSON.stringify(params, function (this: unknown, name, paramValue) {
      if (personalDataKeys.test(name) || (name === 'name' && linkParams.includes(this)))
        return undefined;
      return typeof paramValue === 'string' ? redactText(paramValue) : paramValue;
    });
    return JSON.parse(text);
  } catch {
    // Nobody can write it down. The screen was seen all the same.
    return {};
  }
}

/** What a page view tells of a screen: where the user came from and what is shown there. */
export function getPayloadFromRoute({ name, params = {} }: ScreenRoute): Record<string, unknown> {
  const isProduct = productScreens.includes(name);
  const { itemInfo, ...otherParams } = params as { itemInfo?: PressedProduct | null };
  const loggableParams = Object.entries(isProduct ? otherParams : params).filter(isLoggable);
  const payload = redactParams(Object.fromEntries(loggableParams));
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
