import { runInAction } from 'mobx';
import { UserStore } from '../UserStore';
import { itemState } from './itemState';

/**
 * Called on every change of the route: the user came from the list whose product they saw last. A label that was set
 * by hand just before survives one such change.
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
