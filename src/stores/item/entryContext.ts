import { runInAction } from 'mobx';
import { UserStore } from '../UserStore';
import { itemState } from './itemState';

/**
 * Call it on every route change. Sets `previousIsFrom` to the list (`isFrom`) in which the user last saw a product.
 * Leaves it unchanged on a product page, and on the first route change after `previousIsFromSettingBlockFlag` was set.
 */
export function checkAndSetPreviousIsFrom() {
  runInAction(() => {
    const isOnProduct = UserStore.currentScreenName === 'ProductDetailScreen';
    if (!itemState.previousIsFromSettingBlockFlag && !isOnProduct) {
      const lastSeen = itemState.impressionItems.at(-1);
      if (lastSeen?.isFrom) itemState.previousIsFrom = lastSeen.isFrom;
    }
    itemState.previousIsFromSettingBlockFlag = false;
  });
}
