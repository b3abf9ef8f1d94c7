/**
 * Requests that follow a purchase and give the user something, such as cash back. They are persisted before they are
 * sent, and sent until a response arrives, also after a restart or the next sign-in.
 *
 * Also remembers which orders the app has handled, because the app can learn of the same payment repeatedly.
 */

import { tryRequest } from '../../net/discardServerError';
import type { IdempotencyKey } from '../../net/idempotencyKeys';
import type { Order } from '../../net/records/Order';
import { requestSession } from '../../net/requestSession';
import { replicaLagMs } from '../../net/timeouts';
import { backoffDelay } from '../../platform/backoffDelay';
import { createPersisted } from '../../platform/createPersisted';
import { deviceKeys } from '../../platform/deviceKeys';
import { newId } from '../../platform/newId';
import { pause } from '../../platform/pause';
import { AuthStore } from '../../stores/AuthStore';
import { createStore, unobserved } from '../../stores/createStore';
import { refetchUserOrdersList } from '../../stores/order/allOrders';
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

const firstBackoffMs = 5000;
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
  orderState.loadedUserOrdersList.find(({ _id }) => _id === orderId)?.status?.startsWith('cancel');

const inFlight = new Set<IdempotencyKey>();

/** `wasSent`: the app may have sent the reports before, for example before a restart. */
function sendReports(purchase: Purchase, wasSent = false) {
  purchase.reports.forEach(async ({ report, id }) => {
    if (inFlight.has(id)) return;
    inFlight.add(id);
    for (let tries = 1; isCurrentUser(purchase) && !isCanceled(purchase); tries++) {
      const context = { orderId: purchase.orderId, id, isRetry: wasSent || tries > 1 };
      const response = await tryRequest(async () => sendPurchaseReport(report, context));
      if (ignoreInconclusiveResponse(response)) {
        purchase.reports = purchase.reports.filter((each) => each.id !== id);
        await write();
        break;
      }
      await pause(backoffDelay(tries, firstBackoffMs));
    }
    inFlight.delete(id);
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
    if (purchases.some(({ reports }) => reports.length)) await refetchUserOrdersList();
    for (const purchase of purchases) sendReports(purchase, true);
    // After a restart, the local overrides are gone, and a lagging replica may not know recently paid orders yet.
    const recent = purchases.filter(({ paidAt }) => paidAt > Date.now() - replicaLagMs);
    if (!recent.every(isListed))
      await pollInBackground(refetchUserOrdersList, () => recent.every(isListed));
  },
};
