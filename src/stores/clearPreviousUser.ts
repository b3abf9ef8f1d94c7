import type { UserInfo } from '../net/records/UserInfo';
import { getRelayEnvironment } from '../net/relayEnvironment';
import { resetUserScopedFields } from './createStore';
import { itemState } from './item/itemState';
import { queryClient } from './queryClient';

/** Makes newly opened screens load their data again, without joining requests in flight. */
export function invalidateQueryCaches() {
  getRelayEnvironment().commitUpdate((store) => store.getRoot().invalidateRecord());
  queryClient.removeQueries({ type: 'inactive' });
}

/**
 * Called when another user has signed in. A member's data disappears from all screens at once, even if the next
 * requests fail. Lists that a guest has open stay until they are reopened. The cart stays in both cases, because the
 * new user takes it over.
 */
export function clearPreviousUser({ needsLogin: wasGuest }: UserInfo) {
  invalidateQueryCaches();
  // Clears the weights. Otherwise the next visit to a product would upload them as the new user's preferences.
  itemState.setCategoryWeights({});
  // The new member takes over the guest's wish list.
  if (wasGuest) return;
  getRelayEnvironment().clearOverrides();
  queryClient.resetQueries();
  resetUserScopedFields();
}
