import type { UserInfo } from '../net/records/UserInfo';
import { getRelayEnvironment } from '../net/relayEnvironment';
import { resetUserScopedFields } from './createStore';
import { itemState } from './item/itemState';
import { queryClient } from './queryClient';

/** Screens that open later load their data again. */
export function invalidateQueryCaches() {
  getRelayEnvironment().commitUpdate((store) => store.getRoot().invalidateRecord());
  queryClient.removeQueries({ type: 'inactive' });
}

/** Removes a member's data from all screens at once. The cart stays, because the new user takes over the cart. */
export function clearPreviousUser({ needsLogin: wasGuest }: UserInfo) {
  invalidateQueryCaches();
  // Otherwise, the old weights would be uploaded as the new user's preferences.
  itemState.setCategoryWeights({});
  // The new member takes over the guest's wish list.
  if (wasGuest) return;
  getRelayEnvironment().clearOverrides();
  queryClient.resetQueries();
  resetUserScopedFields();
}
