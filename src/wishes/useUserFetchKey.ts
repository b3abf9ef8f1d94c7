import { getRelayEnvironment, repeatQueriesInFlight } from '../net/relayEnvironment';
import { byReference, createStore } from '../stores/createStore';
import { UserStore } from '../stores/UserStore';
import { useFetchKey } from '../ui/screens/SectionBoundary';

const state = createStore({ reloadCount: byReference(0) });

/**
 * Returns a fetch key that reloads a query when another user signs in, and after `reloadUserLists`. Use this hook in an
 * `observer`.
 */
export const useUserFetchKey = () => `${UserStore.userId} ${state.reloadCount} ${useFetchKey()}`;

/** Reloads open lists that use `useUserFetchKey`, and marks all cached GraphQL data as stale. */
export function reloadUserLists() {
  // Otherwise, Relay would reuse the response of a query in flight, which may lack the new data.
  repeatQueriesInFlight();
  getRelayEnvironment().commitUpdate((store) => store.getRoot().invalidateRecord());
  state.setReloadCount(state.reloadCount + 1);
}
