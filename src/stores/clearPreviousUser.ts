import type { UserInfo } from '../net/records/UserInfo';
import { getRelayEnvironment } from '../net/relayEnvironment';
import { resetUserScopedFields } from './createStore';
import { itemState } from './item/itemState';
import { queryClient } from './queryClient';

/** Whoever is drawn from now on asks anew, and nobody waits for what is on its way. */
export function invalidateQueryCaches() {
  getRelayEnvironment().commitUpdate((store) => store.getRoot().invalidateRecord());
  queryClient.removeQueries({ type: 'inactive' });
}

/**
 * Somebody else uses the device from now on. What a member had must not be on any screen then, however the next answers
 * turn out. The lists that a guest looks at stay where they are until they are opened again, and so does every cart: it
 * moves along.
 */
export function clearPreviousUser({ needsLogin: wasGuest }: UserInfo) {
  invalidateQueryCaches();
  // With the next look at a product they would be reported as what the new user likes.
  itemState.setCategoryWeights({});
  // A guest's hearts move along.
  if (wasGuest) return;
  getRelayEnvironment().clearOverrides();
  queryClient.resetQueries();
  resetUserScopedFields();
}
