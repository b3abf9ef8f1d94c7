/**
 * Requests that follow a purchase and concern money or points, such as cash back. They are persisted before they are
 * sent, and sent until a response arrives, also after a restart.
 *
 * The file also remembers which orders the app has handled, because the app can learn of the same payment repeatedly.
 */

import { type IdempotencyKey, retryWithBackoff } from '../../net/idempotencyKeys';
import type { Order } from '../../net/records/Order';
import { requestSession } from '../../net/requestSession';
import { replicaLagMs } from '../../net/timeouts';
import { createPersisted } from '../../platform/createPersisted';
import { deviceKeys } from '../../platform/deviceKeys';
import { newId } from '../../platform/newId';
import { AuthStore } from '../../stores/AuthStore';
import { createStore, unobserved } from '../../stores/createStore';
import { loadUserOrderData, refetchUserOrdersList } from '../../stores/order/allOrders';
import { orderState } from '../../stores/order/orderState';
import { ignoreInconclusiveResponse } from '../../stores/order/paymentResponse';
import { pollInBackground } from '../../stores/sync/pollInBackground';
import { type PurchaseReport, sendPurchaseReport } from './sendPurchaseReport';

/** Persisted by installed versions of the app, so don't rename the fields. */
interface Purchase {
  orderId: string;
  userId: string;
  paidAt: number;
  /** The reports without a response. */
  reports: { report: PurchaseReport; id: IdempotencyKey }[];
}

const maxAgeMs = 30 * 24 * 60 * 60_000;

const store = createStore({ purchases: unobserved<Purchase[]>([]) });

const { read, write } = createPersisted<Purchase[]>(
  deviceKeys.purchaseReports,
  (persisted) => store.setPurchases([...persisted, ...store.purchases]),
  () => store.purchases.filter(({ paidAt }) => paidAt > Date.now() - maxAgeMs),
);

/** Also checks the session, because a new session begins before its user's record has loaded. */
const isCurrentUser = ({ userId }: Purchase) =>
  userId === requestSession.userId() && AuthStore.isSessionOf(userId);

const isListed = ({ orderId }: Purchase) =>
  orderState.loadedUserOrdersList.some(
    ({ _id, status }) => _id === orderId && status !== 'pre-pay',
  );

const isCanceled = ({ orderId }: Purchase) =>
  [...orderState.loadedUserOrdersList, ...orderState.userOrderData]
    .find(({ _id }) => _id === orderId)
    ?.status?.startsWith('cancel');

const inFlight = new Set<IdempotencyKey>();

function sendReports(purchase: Purchase, isAfterRestart = false) {
  purchase.reports.forEach(async ({ report, id }) => {
    if (inFlight.has(id)) return;
    inFlight.add(id);
    let isRetry = isAfterRestart;
    const send = () => {
      const response = sendPurchaseReport(report, { orderId: purchase.orderId, id, isRetry });
      isRetry = true;
      return response;
    };
    const response = await retryWithBackoff(
      async () => ignoreInconclusiveResponse(await send()),
      () => isCurrentUser(purchase) && !isCanceled(purchase),
    );
    inFlight.delete(id);
    if (!response) return;
    purchase.reports = purchase.reports.filter((each) => each.id !== id);
    await write();
  });
}

export const purchaseReports = {
  /**
   * Persists the reports for paid orders, then sends them. Returns only the orders that the app hasn't handled before.
   * Calls `createReports` only for these orders.
   */
  async start(
    paidOrders: readonly Order[],
    createReports: (order: Order) => PurchaseReport[],
  ): Promise<Order[]> {
    await read();
    const isNew = ({ _id }: Order) => !store.purchases.some(({ orderId }) => orderId === _id);
    const newOrders = paidOrders.filter(isNew);
    const purchases = newOrders.map((order) => ({
      orderId: order._id!,
      userId: requestSession.userId(),
      paidAt: Date.now(),
      reports: createReports(order).map((report) => ({ report, id: { value: newId() } })),
    }));
    store.setPurchases([...store.purchases, ...purchases]);
    await write();
    for (const purchase of purchases) sendReports(purchase);
    return newOrders;
  },

  /** Sends the reports that are still without a response. */
  async settle() {
    await read();
    const purchases = store.purchases.filter(isCurrentUser);
    // The user may have canceled an order before the restart.
    if (purchases.some(({ reports }) => reports.length)) await loadUserOrderData();
    for (const purchase of purchases) sendReports(purchase, true);
    // After a restart, the local overrides are gone, and a lagging replica may not know recently paid orders yet.
    const recent = purchases.filter(({ paidAt }) => paidAt > Date.now() - replicaLagMs);
    if (!recent.every(isListed))
      await pollInBackground(refetchUserOrdersList, () => recent.every(isListed));
  },
};
