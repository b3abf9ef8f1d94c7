import { useRef } from 'react';
import type { OrderStatus } from '../../net/records/Order';
import { hasArrived, isCancelOrRefundStatus } from './orderStage';
import { orderState } from './orderState';
import { loadUserArrivedOrders, loadUserOrderCancels } from './pagedOrders';

const loaders = {
  loadedUserArrivedOrdersList: loadUserArrivedOrders,
  loadedUserOrdersCancelList: loadUserOrderCancels,
};
export type PagedOrderListName = keyof typeof loaders;

const isInList: Record<PagedOrderListName, (status: OrderStatus) => boolean> = {
  loadedUserArrivedOrdersList: (status) => hasArrived(status) || status === 'exchanged',
  loadedUserOrdersCancelList: isCancelOrRefundStatus,
};

/**
 * Returns the offset of the next page. Doesn't count orders that no longer belong in this list, for example because the
 * user has returned them.
 */
const nextOffset = (list: PagedOrderListName) =>
  orderState[list].filter(({ status }) => !status || isInList[list](status)).length;

/** Returns a function that loads the next page of orders. The first call reloads the list, which may be outdated. */
export function useLoadNextOrders(list: PagedOrderListName) {
  const hasLoaded = useRef(false);
  /** Length of the complete list. */
  const endCount = useRef<number>(undefined);
  return async (): Promise<'more' | 'end' | 'failed'> => {
    // Counts the orders each time, because another screen may have reset the list to its first page.
    const loadedCount = hasLoaded.current ? orderState[list].length : 0;
    if (loadedCount === endCount.current) return 'end';
    const knownIds = new Set(loadedCount ? orderState[list].map(({ _id }) => _id) : []);
    const response = await loaders[list](loadedCount && nextOffset(list));
    if (response?.status !== 200) return 'failed';
    hasLoaded.current = true;
    if (orderState[list].some(({ _id }) => !knownIds.has(_id))) return 'more';
    endCount.current = orderState[list].length;
    return 'end';
  };
}
