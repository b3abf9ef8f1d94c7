import type { OrderItemInfo, SelectedOption } from '../net/records/Order';
import { byReference, createStore } from './createStore';

/** What the farming game and the hosted services hand from screen to screen. */
export const GameStore = createStore({
  ongoingGrovioInfo: byReference<object>({}),
  /** The swipe-back gesture of the hosted services' screens, which their pages switch. */
  gestureEnabled: byReference(true),
  /** The kind of farm reward that the user is about to get; one that contains "team" is a team purchase. */
  grovioItemType: byReference(''),
  /** A reward chosen on the product page for the viral store, with its option. */
  freeStoreItem: byReference<OrderItemInfo | undefined>(undefined),
  selectedFreeStoreItemOption: byReference<SelectedOption | undefined>(undefined),
});
