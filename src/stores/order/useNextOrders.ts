import { useRef } from 'react';
import type { OrderStatus } from '../../net/records/Order';
import { loadUserArrivedOrders, loadUserOrderCancels } from './orderLists';
import { hasArrived, isClaimed } from './orderStage';
import { orderState } from './orderState';

/** The two lists that the store keeps page by page, and what loads them. */
const loaders = {
  loadedUserArrivedOrdersList: loadUserArrivedOrders,
  loadedUserOrdersCancelList: loadUserOrderCancels,
};
export type PagedOrders = keyof typeof loaders;

/** What stands in each. */
const groups: Record<PagedOrders, (status: OrderStatus) => boolean> = {
  loadedUserArrivedOrdersList: (status) => hasArrived(status) || status === 'exchanged',
  loadedUserOrdersCancelList: isClaimed,
};

/** Behind those that have left the list since, the others have moved up: the next page begins earlier. */
const nextOffset = (list: PagedOrders) =>
  orderState[list].filter(({ status }) => !status || groups[list](status)).length;

/**
 * Gives a function that loads the next page of a list and answers whether more may follow. It begins at the start, as
 * what the store holds may be older than the last parcel.
 */
export function useNextOrders(list: PagedOrders) {
  const hasBegun = useRef(false);
  /** How many there were when no more came. */
  const end = useRef<number>(undefined);
  return async (): Promise<'more' | 'end' | 'failed'> => {
    // Not what this screen has loaded: whoever sends a review from it leaves the first page alone.
    const held = hasBegun.current ? orderState[list].length : 0;
    if (held === end.current) return 'end';
    const known = new Set(held ? orderState[list].map(({ _id }) => _id) : []);
    const answer = await loaders[list](held && nextOffset(list));
    if (answer?.status !== 200) return 'failed';
    hasBegun.current = true;
    if (orderState[list].some(({ _id }) => !known.has(_id))) return 'more';
    end.current = orderState[list].length;
    return 'end';
  };
}
