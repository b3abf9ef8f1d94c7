import type { Order } from '../../net/records/Order';
import { toEpochMs } from '../../text/toKoreanTime';
import { waitForServerDates } from '../serverClock';
import { loadUserOrderData } from './allOrders';
import {
  applyAndShowLatePaymentOutcome,
  applyLatePaymentOutcome,
  notifiedPayments,
  type OutcomeListener,
} from './applyPaymentOutcome';
import type { PendingPayment } from './fetchPaymentOutcome';
import { isAnyOrderPaid } from './isAnyOrderPaid';
import { pendingPagePayments, settlePagePayments } from './kakaoPayPage';
import { mergeOrders } from './mergeOrders';
import { orderState } from './orderState';
import { pendingPaymentRequests } from './pay';
import { isPaid } from './paymentResponse';
import { pendingPaymentPageVisits } from './pendingPaymentPageVisits';

export async function getPendingPaymentOrderIds() {
  const pendingPayments = await Promise.all(
    [pendingPaymentRequests, pendingPagePayments, pendingPaymentPageVisits].map((each) =>
      each.pending(),
    ),
  );
  return new Set(pendingPayments.flat().flatMap(({ orderIds }) => orderIds));
}

/** Ignores payments that are older than the cart item. */
const isPaidOnOtherDevice = ({ itemInfo: { itemId }, createdAt }: Order) =>
  // Merged, because `userOrderData` may lack the status of a canceled order.
  mergeOrders(orderState.loadedUserOrdersList, orderState.userOrderData).some(
    ({ status, itemInfo, payedAt }) =>
      payedAt !== undefined &&
      !status?.startsWith('cancel') &&
      itemId === itemInfo.itemId &&
      toEpochMs(payedAt) > toEpochMs(createdAt),
  );

export async function findPaidOnOtherDevice() {
  await waitForServerDates();
  return orderState.currentUserOrdersList.filter(isPaidOnOtherDevice);
}

/** `knownOrderIds` are the paid orders that the user knew about before this purchase. */
export const isCartPaidByNewOrders = (knownOrderIds: readonly string[]) => {
  const newOrderIds = notifiedPayments.orderIds.filter((id) => !knownOrderIds.includes(id));
  const itemIds = orderState.currentUserOrdersList.map(({ itemInfo }) => itemInfo.itemId);
  return orderState.loadedUserOrdersList.some(
    ({ _id, itemInfo }) => newOrderIds.includes(_id!) && itemIds.includes(itemInfo.itemId),
  );
};

/** Also checks other unpaid orders of the same products, and orders whose payment page the user has visited. */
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
 * - `'paid'`: on this or on another device.
 * - `'unpaid'`: the user can pay.
 * - `'unknown'`: an earlier payment may have succeeded, so the user must not pay again.
 * - `'no response'`: the check failed, but no earlier payment is pending.
 */
type CartPayment = 'paid' | 'unpaid' | 'unknown' | 'no response';

/** Call this function before a payment, because the user may already have paid for the cart. */
export async function checkCartPayment(
  onLatePayment?: (paid: readonly Order[]) => void,
  onRefused?: (reason: string) => void,
): Promise<CartPayment> {
  const itemIds = orderState.currentUserOrdersList.map(({ itemInfo }) => itemInfo.itemId);
  const isForCart = (payment: PendingPayment) =>
    payment.itemIds.some((itemId) => itemIds.includes(itemId));
  let hasLatePayment = false;
  const onOutcome: OutcomeListener = (outcome, payment, onPaid) => {
    if (!isForCart(payment)) return applyAndShowLatePaymentOutcome(outcome, payment, onPaid);
    const response = applyLatePaymentOutcome(outcome, payment, onPaid, onLatePayment);
    hasLatePayment ||= isPaid(response);
    if (outcome !== 'not done' && response?.data?.msg) onRefused?.(response.data.msg);
  };

  // Fetches the outcome of earlier payments whose response was lost.
  const pendingPayments = [
    ...(await pendingPaymentRequests.settle(onOutcome)),
    ...(await settlePagePayments(onOutcome)),
  ];
  if (hasLatePayment) return 'paid';
  if (pendingPayments.some(isForCart)) return 'unknown';

  // Loads recent orders, because another device may have paid a moment ago.
  await loadUserOrderData();
  if ((await findPaidOnOtherDevice()).length) return 'paid';

  // Also checks visits to the payment page that have no result yet, because the user may have paid there.
  const visits = (await pendingPaymentPageVisits.pending()).filter(isForCart);
  const isAnyPaid = await isAnyCartOrderPaid(itemIds, visits);
  if (isAnyPaid === undefined) return visits.length ? 'unknown' : 'no response';
  // Prevents a second notification about the same payment.
  if (isAnyPaid && visits.length)
    await pendingPaymentPageVisits.settle((outcome, visit) => {
      if (outcome !== 'not done') onOutcome(outcome, visit);
    });
  return isAnyPaid ? 'paid' : 'unpaid';
}
