import { useRef } from 'react';
import type { OrderStatus } from '../../net/records/Order';
import { hasArrived, isCancelOrRefundStatus } from './orderStage';
import { orderState } from './orderState';
import { loadUserArrivedOrders, loadUserOrderCancels } from './pagedOrders';

/** The two lists that the store keeps page by page, and what loads them. */
const loaders = {
  loadedUserArrivedOrdersList: loadUserArrivedOrders,
  loadedUserOrdersCancelList: loadUserOrderCancels,
};
export type PagedOrderListName = keyof typeof loaders;

/** What stands in each. */
const isInList: Record<PagedOrderListName, (status: OrderStatus) => boolean> = {
  loadedUserArrivedOrdersList: (status) => hasArrived(status) || status === 'exchanged',
  loadedUserOrdersCancelList: isCancelOrRefundStatus,
};

/** Behind those that have left the list since, the others have moved up: the next page begins earlier. */
const nextOffset = (list: PagedOrderListName) =>
  orderState[list].filter(({ status }) => !status || isInList[list](status)).length;

/**
 * Gives a function that loads the next page of a list and answers whether more may follow. It begins at the start, as
 * what the store holds may be older than the last parcel.
 */
export function useLoadNextOrders(list: PagedOrderListName) {
  const hasLoaded = useRef(false);
  /** How many there were when no more came. */
  const endCount = useRef<number>(undefined);
  return async (): Promise<'more' | 'end' | 'failed'> => {
    // Not what this screen has loaded: whoever sends a review from it leaves the first page alone.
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
