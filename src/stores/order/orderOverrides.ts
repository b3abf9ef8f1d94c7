import type { Order } from '../../net/records/Order';
import { createLocalOverrides } from '../sync/localOverrides';
import { orderState } from './orderState';

/** Read-your-writes: keeps the user's changes while a lagging replica still returns the previous orders. */
const orderOverrides = createLocalOverrides<Order[]>();

/**
 * Stores all orders after a change on this device, and records the change as a local override. Don't use it for fetched
 * orders.
 */
export function overrideOrders(orders: Order[]) {
  orderOverrides.record(orderState.loadedUserOrdersList, orders);
  orderState.setLoadedUserOrdersList(orders);
}

/** Records a local override for one order. The store stays as it is. */
export const recordOrderOverride = (before: Order, after: Order) =>
  orderOverrides.record([before], [after]);

/** Stores the paid orders, and records them as new ones, because a lagging replica may not know them at all. */
export function markOrdersPaid(paid: readonly Order[]) {
  const findPaid = ({ _id }: Order) => paid.find((each) => each._id === _id);
  const orders = orderState.loadedUserOrdersList.map((order) => findPaid(order) ?? order);
  orderOverrides.record(
    orders.filter((order) => !findPaid(order)),
    orders,
  );
  orderState.setLoadedUserOrdersList(orders);
}

/** Returns the orders whose payment this device has learned of within the last minute. */
export const getJustPaidOrders = () => orderOverrides.applyTo([], performance.now());

/**
 * Applies local changes to fetched orders. A response in which a paid order is unpaid comes from a lagging replica, so
 * the order stays paid.
 */
export function applyOrderOverrides(fetched: Order[], requestedAt: number): Order[] {
  const isUnpaid = ({ status }: Order) => status === 'pre-pay';
  const paid = orderState.loadedUserOrdersList.filter((order) => !isUnpaid(order));
  const paidById = new Map(paid.map((order) => [order._id, order]));
  return orderOverrides
    .applyTo(fetched, requestedAt)
    .map((order) => (isUnpaid(order) ? (paidById.get(order._id) ?? order) : order));
}

/** Like `applyOrderOverrides`, for a page of orders that may contain date headings. */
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
