import type { Order } from '../../net/records/Order';
import { toEpochMs } from '../../text/toKoreanTime';
import { waitForServerDates } from '../serverClock';
import { loadUserOrderData } from './allOrders';
import {
  applyLatePaymentOutcome,
  notifiedPayments,
  showLatePaymentOutcome,
} from './applyPaymentOutcome';
import { isAnyOrderPaid, type PendingPayment } from './fetchPaymentOutcome';
import { pendingPagePayments, settlePagePayments } from './kakaoPayPage';
import { orderState } from './orderState';
import { pendingPaymentRequests } from './pay';
import { isPaid } from './paymentResponse';
import { pendingPaymentPageVisits } from './pendingPaymentPageVisits';

/** The ids of orders that somebody may have paid already. */
export async function getPendingPaymentOrderIds() {
  const pendingPayments = await Promise.all(
    [pendingPaymentRequests, pendingPagePayments, pendingPaymentPageVisits].map((each) =>
      each.pending(),
    ),
  );
  return new Set(pendingPayments.flat().flatMap(({ orderIds }) => orderIds));
}

/** Another phone has paid for the same product since it was put into the cart. Both times are the backend's. */
const isPaidOnOtherDevice = ({ itemInfo: { itemId }, createdAt }: Order) =>
  [...orderState.loadedUserOrdersList, ...orderState.userOrderData].some(
    ({ status, itemInfo, payedAt }) =>
      payedAt !== undefined &&
      !status?.startsWith('cancel') &&
      // The orders of the last month may come without what was bought.
      itemId === itemInfo?.itemId &&
      toEpochMs(payedAt) > toEpochMs(createdAt),
  );

/** What of the cart another phone has paid for. */
export async function findPaidOnOtherDevice() {
  await waitForServerDates();
  return orderState.currentUserOrdersList.filter(isPaidOnOtherDevice);
}

/**
 * Whether the buyer was told of another payment for a product of the cart, since they knew of the `knownOrderIds` orders.
 */
export const isCartPaidByNewOrders = (knownOrderIds: readonly string[]) => {
  const newOrderIds = notifiedPayments.orderIds.filter((id) => !knownOrderIds.includes(id));
  const itemIds = orderState.currentUserOrdersList.map(({ itemInfo }) => itemInfo.itemId);
  return orderState.loadedUserOrdersList.some(
    ({ _id, itemInfo }) => newOrderIds.includes(_id!) && itemIds.includes(itemInfo.itemId),
  );
};

/** Whether the backend knows one of the cart's orders as paid, or an older one of the same products. */
const isAnyCartOrderPaid = (itemIds: readonly string[], visits: readonly PendingPayment[]) => {
  const unpaid = orderState.loadedUserOrdersList.filter(
    ({ status, itemInfo }) => status === 'pre-pay' && itemIds.includes(itemInfo.itemId),
  );
  const ids = [
    ...[...orderState.currentUserOrdersList, ...unpaid].map(({ _id }) => _id!),
    ...visits.flatMap(({ orderIds }) => orderIds),
  ];
  return isAnyOrderPaid([...new Set(ids)]);
};

/**
 * Guards against a double payment. Returns whether the cart is already paid, even if the response was lost or another device
 * has paid. Two more results mean that this isn't known:
 * - `undefined`: an earlier payment for one of the products may still succeed. The user must not pay again.
 * - `'no answer'`: the backend didn't respond, and no such payment is pending.
 *
 * Pending payments for the cart whose outcome arrives now go to the callbacks, instead of an alert: `onLatePayment` shows the
 * end of the purchase, `onRefused` the reason of a refusal.
 */
export async function isCartPaid(
  onLatePayment?: (paid: readonly Order[]) => void,
  onRefused?: (reason: string) => void,
): Promise<boolean | 'no answer' | undefined> {
  const itemIds = orderState.currentUserOrdersList.map(({ itemInfo }) => itemInfo.itemId);
  const isForCart = (payment: PendingPayment) =>
    payment.itemIds.some((itemId) => itemIds.includes(itemId));
  let hasLatePayment = false;
  const onOutcome: typeof showLatePaymentOutcome = (outcome, payment, onPaid) => {
    if (!isForCart(payment)) return showLatePaymentOutcome(outcome, payment, onPaid);
    const response = applyLatePaymentOutcome(outcome, payment, onPaid, onLatePayment);
    hasLatePayment ||= isPaid(response);
    if (outcome !== 'not done' && response?.data?.msg) onRefused?.(response.data.msg);
  };

  const pendingPayments = [
    ...(await pendingPaymentRequests.settle(onOutcome)),
    ...(await settlePagePayments(onOutcome)),
  ];
  if (hasLatePayment) return true;
  if (pendingPayments.some(isForCart)) return undefined;

  // The other phone may have paid a moment ago.
  await loadUserOrderData();
  if ((await findPaidOnOtherDevice()).length) return true;

  // They may have left KakaoPay's page just as it took the money.
  const visits = (await pendingPaymentPageVisits.pending()).filter(isForCart);
  const isAnyPaid = await isAnyCartOrderPaid(itemIds, visits);
  if (isAnyPaid === undefined) return visits.length ? undefined : 'no answer';
  // The buyer reads it now, and need not be told again.
  if (isAnyPaid && visits.length)
    await pendingPaymentPageVisits.settle((outcome, visit) => {
      if (outcome !== 'not done') onOutcome(outcome, visit);
    });
  return isAnyPaid;
}
