import { extendStore } from './createStore';
import * as bigDeal from './item/bigDeal';
import * as dataAssets from './item/dataAssets';
import * as entryContext from './item/entryContext';
import { itemState } from './item/itemState';

/**
 * The catalogue as the whole application shares it: categories, recommendations, where the user came from, what they
 * saw, deals and coupons. The fields are listed in `itemState`, the operations stand in the modules beside it.
 */
export const ItemStore = extendStore(itemState, {
  ...dataAssets,
  ...entryContext,
  ...bigDeal,
});
