import type { Order } from '../../net/records/Order';
import { pause } from '../../platform/pause';
import { UserStore } from '../UserStore';
import { loadUserOrdersList, refetchOrdersForCheckout } from './allOrders';
import { buildOrderTitle } from './buildOrderTitle';
import { isAnyOrderPaid } from './isAnyOrderPaid';
import { orderState } from './orderState';
import { isPaid, type PaymentOutcome, type PaymentResponse, type Refusal } from './paymentResponse';

/** A payment whose outcome is still unknown. Persisted, so that the app can ask the backend later. */
export interface PendingPayment {
  orderIds: string[];
  itemIds: string[];
  title: string;
  usedCouponId?: string;
  /** The link that led to the purchase, if a friend gets a reward for it. */
  rewardLink?: typeof UserStore.rewardLinkInfo;
}

export function toPendingPayment(orders: readonly Order[]): PendingPayment {
  const itemIds = orders.map(({ itemInfo }) => itemInfo.itemId);
  const { rewardLinkInfo } = UserStore;
  return {
    orderIds: orders.map(({ _id }) => _id!),
    itemIds,
    title: buildOrderTitle(orders),
    usedCouponId: orders.find(({ selectedCouponInfo }) => selectedCouponInfo?._id)
      ?.selectedCouponInfo?._id,
    ...(itemIds.includes(rewardLinkInfo?.itemId ?? '') && { rewardLink: rewardLinkInfo }),
  };
}

/** Call this after the backend has confirmed a payment. Returns `undefined` if the paid orders can't be loaded. */
async function pollPaidOrders(orderIds: readonly string[]): Promise<PaymentResponse> {
  // Repeats the request, because a lagging replica may not know the payment yet. The last attempt also finds orders
  // that are more than a month old.
  for (const [pauseMs, load] of [
    [0, refetchOrdersForCheckout],
    [1000, refetchOrdersForCheckout],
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

/** Returns the paid orders, `'not done'` if none is paid, or `undefined` if the outcome is still unknown. */
export async function fetchPaymentOutcome({ orderIds }: PendingPayment): Promise<PaymentOutcome> {
  const isAnyPaid = await isAnyOrderPaid(orderIds);
  return isAnyPaid === false ? 'not done' : isAnyPaid && pollPaidOrders(orderIds);
}

/** After a refusal, checks whether an earlier request has paid for the orders. */
export async function verifyRefusal(
  response: PaymentResponse,
  { orderIds }: PendingPayment,
  onUnconfirmed: (refusal: Refusal) => PaymentResponse,
): Promise<PaymentResponse> {
  // Without a session, the backend doesn't say whether the orders are paid.
  if (!response || isPaid(response) || response.status === 401) return response;
  const isAnyPaid = await isAnyOrderPaid(orderIds);
  if (isAnyPaid === undefined) return onUnconfirmed(response);
  return isAnyPaid ? pollPaidOrders(orderIds) : response;
}
