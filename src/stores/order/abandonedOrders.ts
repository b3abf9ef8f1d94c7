import type { Order } from '../../net/records/Order';
import { toEpochMs } from '../../text/toKoreanTime';
import { readServerClock } from '../serverClock';
import { loadUserOrdersList } from './allOrders';
import { cancelUnpaidOrder } from './cancelUnpaidOrder';
import { deviceOrderIds } from './deviceOrderIds';
import { isAnyOrderPaid } from './fetchPaymentOutcome';
import { getPendingPaymentOrderIds } from './isCartPaid';
import { overrideOrders } from './orderOverrides';
import { orderState } from './orderState';

/** So long another phone may still hold one of the others, and be about to pay for it. */
const otherDeviceHoldMs = 60 * 60_000;

/** What nobody is about to pay any more. What another phone has paid since the orders were loaded is not given up. */
async function findAbandoned(unpaid: readonly Order[]) {
  const ownIds = await deviceOrderIds.getIds();
  const otherOrders = unpaid.filter(({ _id }) => !ownIds.has(_id));
  const ownOrders = unpaid.filter(({ _id }) => ownIds.has(_id));
  const serverTime = otherOrders.length ? await readServerClock() : undefined;
  const expiredOrders = otherOrders.filter(
    ({ createdAt }) => serverTime && serverTime - toEpochMs(String(createdAt)) >= otherDeviceHoldMs,
  );
  if (!expiredOrders.length) return ownOrders;
  const isAnyPaid = await isAnyOrderPaid(expiredOrders.map(({ _id }) => _id!));
  return isAnyPaid === false ? [...ownOrders, ...expiredOrders] : ownOrders;
}

/**
 * Older unpaid orders of these products end here. The others may be paid: whoever pays for the cart asks about them first.
 * Returns the orders that it tried to cancel.
 */
export async function cancelAbandonedOrders(
  products: readonly Order[],
  shouldKeep: (order: Order) => boolean = () => false,
) {
  const itemIds = products.map(({ itemInfo }) => itemInfo.itemId);
  const pendingIds = await getPendingPaymentOrderIds();
  const abandonedOrders = await findAbandoned(
    orderState.loadedUserOrdersList.filter(
      (order) =>
        order.status === 'pre-pay' &&
        itemIds.includes(order.itemInfo.itemId) &&
        !shouldKeep(order) &&
        !pendingIds.has(order._id!),
    ),
  );
  const responses = await Promise.all(abandonedOrders.map(({ _id }) => cancelUnpaidOrder(_id!)));
  const cancelledIds = new Set(
    abandonedOrders
      .filter((_order, index) => responses[index]?.status === 2000)
      .map(({ _id }) => _id),
  );
  overrideOrders(orderState.loadedUserOrdersList.filter(({ _id }) => !cancelledIds.has(_id)));
  return abandonedOrders;
}

/** The buyer has paid for the products of the cart another way: what still waits for payment here would be bought again. */
export async function cancelCartOrders() {
  const cart = orderState.currentUserOrdersList;
  if (await loadUserOrdersList()) await cancelAbandonedOrders(cart);
}
