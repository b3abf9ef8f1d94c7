import { createPendingOperations } from '../../net/pendingOperations';
import { replicaLagMs } from '../../net/timeouts';
import { refetchUserOrdersList } from './allOrders';
import { orderState } from './orderState';

const areListed = (orderIds: readonly string[]) =>
  orderIds.every((id) =>
    orderState.loadedUserOrdersList.some(({ _id, status }) => _id === id && status !== 'pre-pay'),
  );

/**
 * Ids of the orders that were paid since the app started. After a restart, their local overrides are gone, and a lagging
 * replica may not know these orders yet. The app then polls until they are in the list.
 */
export const newlyPaidOrders = createPendingOperations<readonly string[], true>({
  name: 'newlyPaidOrders',
  async fetchOutcome(orderIds) {
    if (!areListed(orderIds)) await refetchUserOrdersList();
    return areListed(orderIds) || 'not done';
  },
  notify: () => {},
  maxDurationMs: replicaLagMs,
});
