import type { Order } from '../../net/records/Order';
import { createOwnWord } from '../ownWord';
import { orderState } from './orderState';

const ownOrders = createOwnWord<Order[]>();

/** For what the user does to their orders. What is only read goes into the store by itself. */
export function changeOrders(orders: Order[]) {
  ownOrders.note(orderState.loadedUserOrdersList, orders);
  orderState.setLoadedUserOrdersList(orders);
}

/** A list that lags may have them as unpaid, or not know them at all. */
export function changeToPaid(paid: readonly Order[]) {
  const orders = orderState.loadedUserOrdersList;
  const paidOf = ({ _id }: Order) => paid.find((each) => each._id === _id);
  ownOrders.note(
    orders.filter((order) => !paidOf(order)),
    orders,
  );
  changeOrders(orders.map((order) => paidOf(order) ?? order));
}

/** All orders of the user, or the latest, in step with what the phone has done to them. */
export const heedChanges = ownOrders.heed;
export const doubtChanges = ownOrders.doubt;

/** The same for a list that holds some of them, perhaps under headings. */
export function heedInRows<Row extends Order | string>(
  rows: readonly Row[],
  askedAt: number,
): Row[] {
  const orders = rows.filter((row): row is Row & Order => typeof row !== 'string');
  const latest = new Map(heedChanges(orders, askedAt).map((order) => [order._id, order as Row]));
  return rows.flatMap((row) => (typeof row === 'string' ? row : (latest.get(row._id) ?? [])));
}
