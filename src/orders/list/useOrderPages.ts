/*
 * Connects a stored list of orders to `useRestList`, which shows the orders in `orderState` and
 * loads further pages on demand.
 */
import type { Order } from '../../net/records/Order';
import { orderState } from '../../stores/order/orderState';
import { type PagedOrderListName, useLoadNextOrders } from '../../stores/order/useLoadNextOrders';
import { useRestList } from '../../ui/lists/useRestList';

type StoredOrder = Order & { _id: string };

/** Call this in an `observer`. */
export function useOrderPages(list: PagedOrderListName, isShown?: (order: Order) => boolean) {
  const loadNext = useLoadNextOrders(list);
  return useRestList<StoredOrder>({
    queryKey: ['orders', list],
    getStoredItems: () =>
      (isShown ? orderState[list].filter(isShown) : orderState[list]) as readonly StoredOrder[],
    // Returns no items, because the list reads them from the store. `next` only signals whether
    // more pages follow; its value 1 isn't used here. `undefined` as the whole result reports a
    // failure.
    load: async () => {
      const page = await loadNext();
      return page === 'failed' ? undefined : { items: [], next: page === 'more' ? 1 : undefined };
    },
  });
}
