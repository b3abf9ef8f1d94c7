import { runInAction } from 'mobx';
import { UserStore } from '../UserStore';
import { itemState } from './itemState';

/**
 * Call it on every route change. Sets `previousIsFrom` to the label of the list whose product the user saw last. A
 * label that was set by hand just before survives one route change.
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
