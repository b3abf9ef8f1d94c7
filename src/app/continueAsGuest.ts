/*
 * Keeps trying to start a session until there is a token, then loads the orders that belong to it.
 */
import { reportFailure } from '../platform/crashReporter';
import { AuthStore } from '../stores/AuthStore';
import { loadUserOrderData, loadUserOrdersList } from '../stores/order/allOrders';
import { showNetworkError } from './showNetworkError';
import { startSession } from './startSession';

/** Replaces an expired session with a guest session. */
export async function continueAsGuest(): Promise<void> {
  while (!AuthStore.token) {
    await startSession().catch(reportFailure);
    // The next attempt waits for this, so the loop doesn't run on without a pause while the phone
    // is offline.
    if (!AuthStore.token) await showNetworkError();
  }
  // Neither load is awaited, so the caller can go on as soon as there is a session.
  loadUserOrdersList();
  loadUserOrderData();
}
