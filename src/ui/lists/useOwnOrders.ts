import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import {
  areAllOrdersLoaded,
  areUnpaidOrdersStale,
  loadAllOrders,
} from '../../stores/order/orderLists';
import { useLoader } from '../useLoader';
import { type PagedList, toPagedList } from './PagedList';

type HeldOrder = Order & { _id: string };

const renew = () => OrderStore.refetchUserOrdersList(areUnpaidOrdersStale());
const states = { awaited: 'loading', came: 'end', failed: 'failed' } as const;

/**
 * Those of the buyer's orders that are wanted. A link may lead to them before any has come: only at the end of the list
 * there is no such order. For observers.
 */
export function useOwnOrders(isWanted = (_order: Order) => true): PagedList<HeldOrder> {
  const { state, load } = useLoader(renew, loadAllOrders);
  const orders = OrderStore.loadedUserOrdersList.filter(isWanted) as HeldOrder[];
  return {
    ...toPagedList(orders),
    state: areAllOrdersLoaded() ? 'end' : states[state],
    retry: load,
  };
}
