import type { PressedProduct } from '../navigation/ProductDetailScreenParams';
import { ItemStore } from '../stores/ItemStore';

interface ScreenRoute {
  name: string;
  params?: object;
}

export const productPages = ['ProductDetailScreen', 'MainStackDItemScreen'];

/**
 * What the log may know of a screen's parameters. Screens hand each other names, phone numbers, addresses with a session
 * in them and whole records: whoever needs one more in a report adds it here, and only what says nothing of the person.
 */
const loggedParams = new Set([
  // The way of the buyer
  'previous_screen_component',
  'enteringComponent',
  'initialComponent',
  'isFrom',
  'origin',
  'categoryName',
  'screenName',
  'index',
  'query',
  'searchId',
  'shareType',
  'enteringType',
  'grovioEnteringComponent',
  'checkInEnteringComponent',
  'shortsEnteringComponent',
  'pemziEnteringComponent',
  'enteringLocation',
  'pushEntering',
  'journeyBlock',
  'screen',
  'initialRouteName',
  'initialTab',
  // What the screen shows
  'itemId',
  'type',
  'dealType',
  'itemType',
  'eventPageName',
  'skuCatalogId',
  'skuCatalogGroupId',
  'skuId',
  'selectedOptionIds',
  'cpmAdSetId',
  'cashbackItem',
  'largeCategoryId',
  'largeCategoryName',
  'mediumCategoryId',
  'mediumCategoryName',
  'smallCategoryId',
  'sellerId',
  'orderId',
  'teamDealId',
  'referenceId',
  'noticeId',
  'couponId',
  'bannerId',
  'missionId',
  'missionType',
  'rewardType',
  'rewardAmount',
  'orderState',
  'status',
]);

/** What a page view tells of a screen: where the user came from and what is shown there. */
export function getPayloadFromRoute({ name, params = {} }: ScreenRoute): Record<string, unknown> {
  const payload = Object.fromEntries(
    Object.entries(params).filter(
      ([key, value]) => loggedParams.has(key) && !['object', 'function'].includes(typeof value),
    ),
  );
  if (!productPages.includes(name)) return payload;

  const { itemInfo } = params as { itemInfo?: PressedProduct | null };
  const { itemId, recoMeta, newRecoMeta } = itemInfo ?? {};
  return {
    ...payload,
    itemId: payload.itemId ?? itemId,
    recoMeta: newRecoMeta ? null : (recoMeta ?? null),
    newRecoMeta: newRecoMeta ?? null,
    journeyBlock: ItemStore.journeyBlock,
  };
}
