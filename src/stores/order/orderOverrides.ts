import type { Order } from '../../net/records/Order';
import { createLocalOverrides } from '../sync/localOverrides';
import { orderState } from './orderState';

/** Keeps the user's changes while the backend still returns outdated orders (replica lag). */
const orderOverrides = createLocalOverrides<Order[]>();

/** Replaces the stored orders after a change on this device. Don't use this function for fetched orders. */
export function overrideOrders(orders: Order[]) {
  orderOverrides.record(orderState.loadedUserOrdersList, orders);
  orderState.setLoadedUserOrdersList(orders);
}

export const recordOrderOverride = (before: Order, after: Order) =>
  orderOverrides.record([before], [after]);

/** Marks orders in the list as paid. The orders stay in the list, even if a stale response doesn't contain them. */
export function markOrdersPaid(paid: readonly Order[]) {
  const findPaid = ({ _id }: Order) => paid.find((each) => each._id === _id);
  const orders = orderState.loadedUserOrdersList.map((order) => findPaid(order) ?? order);
  orderOverrides.record(
    orders.filter((order) => !findPaid(order)),
    orders,
  );
  orderState.setLoadedUserOrdersList(orders);
}

export const getJustPaidOrders = () => orderOverrides.applyTo([], performance.now());

/**
 * Applies the user's changes to fetched orders. A paid order stays paid, even if a lagging replica still returns the
 * unpaid order.
 */
export function applyOrderOverrides(fetched: Order[], requestedAt: number): Order[] {
  const isUnpaid = ({ status }: Order) => status === 'pre-pay';
  const paid = orderState.loadedUserOrdersList.filter((order) => !isUnpaid(order));
  const paidById = new Map(paid.map((order) => [order._id, order]));
  return orderOverrides
    .applyTo(fetched, requestedAt)
    .map((order) => (isUnpaid(order) ? (paidById.get(order._id) ?? order) : order));
}

/** Like `applyOrderOverrides`, but for a list with date headings. Doesn't add orders that are missing from `rows`. */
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
