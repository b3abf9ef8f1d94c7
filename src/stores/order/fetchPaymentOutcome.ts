import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { pause } from '../../platform/pause';
import { loadLatestOrders, loadUserOrdersList } from './allOrders';
import { buildOrderTitle } from './buildOrderTitle';
import { orderState } from './orderState';
import {
  ignoreInconclusiveResponse,
  isPaid,
  type PaymentOutcome,
  type PaymentResponse,
  type Refusal,
} from './paymentResponse';

/** What is kept of a payment on the device until its outcome is known. */
export interface PendingPayment {
  orderIds: string[];
  itemIds: string[];
  title: string;
  usedCouponId?: string;
}

export const toPendingPayment = (orders: readonly Order[]): PendingPayment => ({
  orderIds: orders.map(({ _id }) => _id!),
  itemIds: orders.map(({ itemInfo }) => itemInfo.itemId),
  title: buildOrderTitle(orders),
  usedCouponId: orders.find(({ selectedCouponInfo }) => selectedCouponInfo?._id)?.selectedCouponInfo
    ?._id,
});

/** Whether the backend knows one of the orders as paid. Nothing while it doesn't say. */
export async function isAnyOrderPaid(orderIds: readonly string[]): Promise<boolean | undefined> {
  const response = ignoreInconclusiveResponse(await BackendApis.confirmPayableOrders(orderIds));
  return response && response.status === 200 && Boolean(response.data);
}

/** The orders as they are now that one of them is known as paid. */
async function pollPaidOrders(orderIds: readonly string[]): Promise<PaymentResponse> {
  // The list may come from a copy that has yet to hear of the payment. What was left unpaid for longer than a month stands
  // only among all orders.
  for (const [pauseMs, load] of [
    [0, loadLatestOrders],
    [1000, loadLatestOrders],
    [2000, loadUserOrdersList],
  ] as const) {
    if (pauseMs) await pause(pauseMs);
    if (!(await load())) return undefined;
    const paid = orderState.loadedUserOrdersList.filter(
      ({ _id, status }) => orderIds.includes(_id!) && status !== 'pre-pay',
    );
    if (paid.length) return { status: 200, data: { ordersListProcessed: paid } };
  }
  return undefined;
}

export async function fetchPaymentOutcome({ orderIds }: PendingPayment): Promise<PaymentOutcome> {
  const isAnyPaid = await isAnyOrderPaid(orderIds);
  return isAnyPaid === false ? 'not done' : isAnyPaid && pollPaidOrders(orderIds);
}

/**
 * An answer that says no may be the second one. Browsers send a request again by themselves when its connection
 * breaks, and by then the first may have paid: the orders say whether it has. While nobody tells how they stand, it is
 * `onUnconfirmed`.
 */
export async function verifyRefusal(
  response: PaymentResponse,
  { orderIds }: PendingPayment,
  onUnconfirmed: (refusal: Refusal) => PaymentResponse,
): Promise<PaymentResponse> {
  // Whose session is over would hear nothing of the orders either.
  if (!response || isPaid(response) || response.status === 401) return response;
  const isAnyPaid = await isAnyOrderPaid(orderIds);
  if (isAnyPaid === undefined) return onUnconfirmed(response);
  return isAnyPaid ? pollPaidOrders(orderIds) : response;
}
