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

/** Which orders belong to each list. */
const isInList: Record<PagedOrderListName, (status: OrderStatus) => boolean> = {
  loadedUserArrivedOrdersList: (status) => hasArrived(status) || status === 'exchanged',
  loadedUserOrdersCancelList: isCancelOrRefundStatus,
};

/**
 * Returns the offset of the next page. Orders that no longer belong to the list aren't counted, because the backend
 * doesn't count them either.
 */
const nextOffset = (list: PagedOrderListName) =>
  orderState[list].filter(({ status }) => !status || isInList[list](status)).length;

/**
 * Returns a function that loads the next page of a list. Its first call reloads the list, because the stored one may be
 * outdated.
 */
export function useLoadNextOrders(list: PagedOrderListName) {
  const hasLoaded = useRef(false);
  /** Length of the list when the backend had no more orders. */
  const endCount = useRef<number>(undefined);
  return async (): Promise<'more' | 'end' | 'failed'> => {
    // Reads the current length of the list, because another screen may have reloaded the list. The list then contains
    // only its first page.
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
