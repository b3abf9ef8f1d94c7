import type { UserInfo } from '../net/records/UserInfo';
import { getRelayEnvironment } from '../net/relayEnvironment';
import { resetUserScopedFields } from './createStore';
import { itemState } from './item/itemState';
import { queryClient } from './queryClient';

/** Makes newly opened screens load their data again. */
export function invalidateQueryCaches() {
  getRelayEnvironment().commitUpdate((store) => store.getRoot().invalidateRecord());
  queryClient.removeQueries({ type: 'inactive' });
}

/** Removes a member's data from all screens at once. The cart stays, because the new user takes over the cart. */
export function clearPreviousUser({ needsLogin: wasGuest }: UserInfo) {
  invalidateQueryCaches();
  // Otherwise, the app would upload the previous user's category weights to the new user's profile.
  itemState.setCategoryWeights({});
  // A guest's data stays, because the member who signs in takes over the guest's wish list.
  if (wasGuest) return;
  getRelayEnvironment().clearOverrides();
  queryClient.resetQueries();
  resetUserScopedFields();
}
