import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import {
  areAllOrdersLoaded,
  areUnpaidOrdersStale,
  loadAllOrders,
} from '../../stores/order/allOrders';
import { useLoadOnFocus } from '../loading/useLoadOnFocus';
import { type PagedList, toPagedList } from './PagedList';

type LoadedOrder = Order & { _id: string };

const refetchOrders = () => OrderStore.refetchUserOrdersList(areUnpaidOrdersStale());
const states = { awaited: 'loading', came: 'end', failed: 'failed' } as const;

/** Returns the user's own orders. The list is complete only if the state is "end". Use this hook in an `observer`. */
export function useOwnOrders(filter = (_order: Order) => true): PagedList<LoadedOrder> {
  const { state, load } = useLoadOnFocus(refetchOrders, loadAllOrders);
  const orders = OrderStore.loadedUserOrdersList.filter(filter) as LoadedOrder[];
  return {
    ...toPagedList(orders),
    state: areAllOrdersLoaded() ? 'end' : states[state],
    retry: load,
  };
}
