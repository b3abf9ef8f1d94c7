import type { Order } from '../../net/records/Order';
import { toEpochMs } from '../../text/toKoreanTime';
import { readServerClock } from '../serverClock';
import { loadUserOrdersList } from './allOrders';
import { cancelUnpaidOrder } from './cancelUnpaidOrder';
import { getPendingPaymentOrderIds } from './checkCartPayment';
import { deviceOrderIds } from './deviceOrderIds';
import { overrideOrders } from './orderOverrides';
import { orderState } from './orderState';

/** An unpaid order of another device counts as abandoned after an hour. */
const otherDeviceHoldMs = 60 * 60_000;

/** Leaves out recent orders from other devices, because the user may still be paying there. */
async function filterAbandoned(unpaid: readonly Order[]) {
  const ownIds = await deviceOrderIds.getIds();
  const isOwn = ({ _id }: Order) => ownIds.has(_id);
  const serverTime = unpaid.every(isOwn) ? undefined : await readServerClock();
  return unpaid.filter(
    (order) =>
      isOwn(order) ||
      (serverTime && serverTime - toEpochMs(String(order.createdAt)) >= otherDeviceHoldMs),
  );
}

/** Returns the abandoned orders for these products, except orders with a pending payment. */
export async function findAbandonedOrders(
  products: readonly Order[],
  shouldKeep: (order: Order) => boolean = () => false,
) {
  const itemIds = products.map(({ itemInfo }) => itemInfo.itemId);
  const pendingIds = await getPendingPaymentOrderIds();
  return filterAbandoned(
    orderState.loadedUserOrdersList.filter(
      (order) =>
        order.status === 'pre-pay' &&
        itemIds.includes(order.itemInfo.itemId) &&
        !shouldKeep(order) &&
        !pendingIds.has(order._id!),
    ),
  );
}

export async function cancelAbandonedOrders(abandonedOrders: readonly Order[]) {
  const responses = await Promise.all(abandonedOrders.map(({ _id }) => cancelUnpaidOrder(_id!)));
  const cancelledIds = new Set(
    abandonedOrders
      .filter((_order, index) => responses[index]?.status === 2000)
      .map(({ _id }) => _id),
  );
  overrideOrders(orderState.loadedUserOrdersList.filter(({ _id }) => !cancelledIds.has(_id)));
}

/**
 * Call this function after the products in the cart have been paid. Cancels other, unpaid orders for the same products,
 * so that the user can't pay twice.
 */
export async function cancelUnpaidDuplicates() {
  const cart = orderState.currentUserOrdersList;
  if (await loadUserOrdersList()) await cancelAbandonedOrders(await findAbandonedOrders(cart));
}
