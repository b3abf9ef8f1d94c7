/*
 * Marks the arrived orders that the user hasn't seen yet as checked, both on the backend and in
 * the store.
 */
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';

export function markArrivedAsSeen() {
  const orders = OrderStore.loadedUserArrivedOrdersList;
  const isNew = ({ status, checkedAt }: Order) => status === 'arrived' && !checkedAt;
  const ids = orders.filter(isNew).map(({ _id }) => _id!);
  // Avoids an empty request and a needless store update.
  if (!ids.length) return;
  // Not awaited: the store changes at once, whatever the backend replies.
  BackendApis.checkOrders(ids);
  const checkedAt = new Date().toISOString();
  // Orders that aren't new keep their identity and their earlier `checkedAt`.
  OrderStore.setLoadedUserArrivedOrdersList(
    orders.map((order) => (isNew(order) ? { ...order, checkedAt } : order)),
  );
}
