import { getRelayEnvironment, repeatWishQueriesInFlight } from '../net/relayEnvironment';
import { byReference, createStore } from '../stores/createStore';

const state = createStore({ migratedGuestId: byReference('') });

/** Returns the guest whose wishes were moved to the signed-in member. Use this function in an `observer`. */
export const getMigratedGuestId = () => state.migratedGuestId;

/**
 * Reloads the open wish list after a guest's wishes were moved. For the same guest, the list reloads only once, because the
 * wishes are moved again with each retry for the cart.
 */
export function reloadWishes(guestId: string) {
  // Otherwise, Relay would reuse the response of a query in flight, which may lack the moved wishes.
  repeatWishQueriesInFlight();
  getRelayEnvironment().commitUpdate((store) => store.getRoot().invalidateRecord());
  state.setMigratedGuestId(guestId);
}
