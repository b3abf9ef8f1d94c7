import type { Order } from '../../net/records/Order';
import { createLocalOverrides } from '../sync/localOverrides';
import { orderState } from './orderState';

const orderOverrides = createLocalOverrides<Order[]>();

/** For what the user does to their orders. What is only read goes into the store by itself. */
export function overrideOrders(orders: Order[]) {
  orderOverrides.record(orderState.loadedUserOrdersList, orders);
  orderState.setLoadedUserOrdersList(orders);
}

/** A list that lags may not know them at all. */
export function markOrdersPaid(paid: readonly Order[]) {
  const findPaid = ({ _id }: Order) => paid.find((each) => each._id === _id);
  const orders = orderState.loadedUserOrdersList.map((order) => findPaid(order) ?? order);
  orderOverrides.record(
    orders.filter((order) => !findPaid(order)),
    orders,
  );
  orderState.setLoadedUserOrdersList(orders);
}

/** What the buyer has paid for within the last minute. */
export const getJustPaidOrders = () => orderOverrides.applyTo([], performance.now());

/**
 * All orders of the user, or the latest, in step with what the phone has done to them. No order is unpaid again: who says so
 * has yet to hear of the payment.
 */
export function applyOrderOverrides(fetched: Order[], requestedAt: number): Order[] {
  const isUnpaid = ({ status }: Order) => status === 'pre-pay';
  const paid = orderState.loadedUserOrdersList.filter((order) => !isUnpaid(order));
  const paidById = new Map(paid.map((order) => [order._id, order]));
  return orderOverrides
    .applyTo(fetched, requestedAt)
    .map((order) => (isUnpaid(order) ? (paidById.get(order._id) ?? order) : order));
}

/** The same for a list that holds some of them, perhaps under headings. */
export function applyOverridesToRows<Row extends Order | string>(
  rows: readonly Row[],
  requestedAt: number,
): Row[] {
  const orders = rows.filter((row): row is Row & Order => typeof row !== 'string');
  const latestById = new Map(
    applyOrderOverrides(orders, requestedAt).map((order) => [order._id, order as Row]),
  );
  return rows.flatMap((row) => (typeof row === 'string' ? row : (latestById.get(row._id) ?? [])));
}
