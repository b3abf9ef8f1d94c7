import { getRelayEnvironment, repeatWishQueriesInFlight } from '../net/relayEnvironment';
import { byReference, createStore } from '../stores/createStore';

const state = createStore({ migratedGuestId: byReference('') });

/** Returns the id of the guest whose wishes were last moved to a member. Use this function in an `observer`. */
export const getMigratedGuestId = () => state.migratedGuestId;

/**
 * Reloads the open wish list after a guest's wishes were moved, but only once for each guest: if the cart can't be moved,
 * each retry moves the wishes again.
 */
export function reloadWishes(guestId: string) {
  // Otherwise, Relay would reuse the response of a query in flight, which may lack the moved wishes.
  repeatWishQueriesInFlight();
  // Marks all cached GraphQL data as stale. Otherwise, the list would come from the cache.
  getRelayEnvironment().commitUpdate((store) => store.getRoot().invalidateRecord());
  state.setMigratedGuestId(guestId);
}
