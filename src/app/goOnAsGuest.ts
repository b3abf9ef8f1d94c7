import { reportFailure } from '../platform/crashReporter';
import { AuthStore } from '../stores/AuthStore';
import { loadUserOrderData, loadUserOrdersList } from '../stores/order/orderLists';
import { explainFailure } from './explainFailure';
import { startSession } from './startSession';

/** After an expired session. The screens stay open, with all that was typed there. */
export async function goOnAsGuest(): Promise<void> {
  while (!AuthStore.token) {
    await startSession().catch(reportFailure);
    if (!AuthStore.token) await explainFailure();
  }
  loadUserOrdersList();
  loadUserOrderData();
}
