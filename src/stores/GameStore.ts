import { BackendApis } from '../net/BackendApis';
import type { OrderItemInfo, SelectedOption } from '../net/records/Order';
import { byReference, createStore, extendStore, writeOnly } from './createStore';

const state = createStore({
  ongoingGrovioInfo: writeOnly<object>({}),
  /**
   * Whether the swipe-back gesture is on. Pages of hosted services can turn the gesture off, but Android ignores this
   * option.
   */
  gestureEnabled: byReference(true),
  /** The crop that the user is harvesting. */
  grovioItemType: byReference(''),
  freeStoreItem: byReference<OrderItemInfo | undefined>(undefined),
  selectedFreeStoreItemOption: byReference<SelectedOption | undefined>(undefined),
});

/** Data that the farming game and the hosted services pass from screen to screen. */
export const GameStore = extendStore(state, {
  async loadOngoingGrovioInfo() {
    const response = await BackendApis.getOngoingGrovioInfo();
    if (response?.status === 200 && response.data) state.setOngoingGrovioInfo(response.data);
  },
});
