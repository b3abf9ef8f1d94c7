import { BackendApis } from '../net/BackendApis';
import type { OrderItemInfo, SelectedOption } from '../net/records/Order';
import { byReference, createStore, extendStore, writeOnly } from './createStore';

const state = createStore({
  ongoingGrovioInfo: writeOnly<object>({}),
  /** The swipe-back gesture of the hosted services' screens, which their pages switch. */
  gestureEnabled: byReference(true),
  /** The kind of farm reward that the user is about to get; one that contains "team" is a team purchase. */
  grovioItemType: byReference(''),
  /** A reward chosen on the product page for the viral store, with its option. */
  freeStoreItem: byReference<OrderItemInfo | undefined>(undefined),
  selectedFreeStoreItemOption: byReference<SelectedOption | undefined>(undefined),
});

/** What the farming game and the hosted services hand from screen to screen. */
export const GameStore = extendStore(state, {
  async loadOngoingGrovioInfo() {
    const response = await BackendApis.getOngoingGrovioInfo();
    if (response?.status === 200 && response.data) state.setOngoingGrovioInfo(response.data);
  },
});
