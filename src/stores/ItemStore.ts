import { extendStore } from './createStore';
import * as couponLists from './item/couponLists';
import * as dataAssets from './item/dataAssets';
import * as dealData from './item/dealData';
import * as deals from './item/deals';
import * as entryContext from './item/entryContext';
import * as impressions from './item/impressions';
import { itemState } from './item/itemState';
import * as preferences from './item/preferences';
import * as recommendationQueues from './item/recommendationQueues';

/** Catalog data that the whole app shares. The fields are in `itemState`. */
export const ItemStore = extendStore(itemState, {
  ...dataAssets,
  ...preferences,
  ...recommendationQueues,
  ...entryContext,
  ...impressions,
  ...deals,
  ...dealData,
  ...couponLists,
});
