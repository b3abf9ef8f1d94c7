import { runInAction } from 'mobx';
import { UserStore } from '../UserStore';
import { itemState } from './itemState';

/** Remembers the list in which the user last saw a product. Call this function on every route change. */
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
