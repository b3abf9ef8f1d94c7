import type { PressedProduct } from '../navigation/ProductDetailScreenParams';
import { ItemStore } from '../stores/ItemStore';

interface ScreenRoute {
  name: string;
  params?: object;
}

export const productScreens = ['ProductDetailScreen', 'MainStackDItemScreen'];

/** Names of parameters that the payload must not contain. Add all names of personal data and access keys. */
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
    'previous_screen_name',
    'sellerItemStats',
  ].join('|'),
  'i',
);

/** Names of the objects that are logged. Other objects may contain personal data or be very long. */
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
/** Finds the query or hash of a URL within a text. Requires a "=", because a product title may contain a "?". */
const urlQuery = /([?#]|%3F|%23)[^\s?#=]*?(=|%3D).*/is;
const personalDataPatterns = [
  // Mobile phone numbers
  /(\b0|\+82[- ]?)1\d[- ]?\d{3,4}[- ]?\d{4}\b/,
  // Email addresses
  /(^|\s)[^\s/@]+@[^\s/@]+\.[a-z]+(\s|$)/i,
  // JSON, which may contain anything
  /^\s*[[{]+"/,
];
const maxTextLength = 2000;

/**
 * Removes the query and hash of URLs, which may contain tokens. Returns `undefined` if the text looks like personal
 * data.
 */
function redactText(value: string) {
  const text = value.slice(0, maxTextLength);
  if (personalDataPatterns.some((pattern) => pattern.test(text))) return undefined;
  return isUrl.test(text) ? text.split(/[?#]/)[0] : text.replace(urlQuery, '');
}

function redactParams(params: Record<string, unknown>): Record<string, unknown> {
  // Removes `name` from link parameters, where it may be a person's name. Elsewhere, `name` is a category or an option.
  const linkParams = [params, params.params, params.dynamicLinkParams];
  try {
    const text = JSON.stringify(params, function (this: unknown, name, paramValue) {
      if (personalDataKeys.test(name) || (name === 'name' && linkParams.includes(this)))
        return undefined;
      return typeof paramValue === 'string' ? redactText(paramValue) : paramValue;
    });
    return JSON.parse(text);
  } catch {
    // Cyclic parameters can't be serialized.
    return {};
  }
}

/** Returns the payload of a page view, without personal data. */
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
