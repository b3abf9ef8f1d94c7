import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { areAllKnown, askForAll, mayLackUnpaid } from '../../stores/order/orderLists';
import { useAnswer } from '../useAnswer';
import { type PagedList, wholeList } from './PagedList';

type HeldOrder = Order & { _id: string };

const renew = () => OrderStore.renewUserOrdersList(mayLackUnpaid());
const states = { awaited: 'loading', came: 'end', failed: 'failed' } as const;

/**
 * Those of the buyer's orders that are wanted. A link may lead to them before any has come: only at the end of the list
 * there is no such order. For observers.
 */
export function useOwnOrders(isWanted = (_order: Order) => true): PagedList<HeldOrder> {
  const { state, load } = useAnswer(renew, askForAll);
  const orders = OrderStore.loadedUserOrdersList.filter(isWanted) as HeldOrder[];
  return { ...wholeList(orders), state: areAllKnown() ? 'end' : states[state], retry: load };
}
