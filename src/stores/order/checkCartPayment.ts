import type { Order } from '../../net/records/Order';
import { toEpochMs } from '../../text/toKoreanTime';
import { waitForServerDates } from '../serverClock';
import { loadUserOrderData } from './allOrders';
import {
  applyLatePaymentOutcome,
  notifiedPayments,
  type OutcomeListener,
  showLatePaymentOutcome,
} from './applyPaymentOutcome';
import { isAnyOrderPaid, type PendingPayment } from './fetchPaymentOutcome';
import { pendingPagePayments, settlePagePayments } from './kakaoPayPage';
import { orderState } from './orderState';
import { pendingPaymentRequests } from './pay';
import { isPaid } from './paymentResponse';
import { pendingPaymentPageVisits } from './pendingPaymentPageVisits';

/** Returns the ids of orders that may have been paid, because the outcome of their payment is unknown. */
export async function getPendingPaymentOrderIds() {
  const pendingPayments = await Promise.all(
    [pendingPaymentRequests, pendingPagePayments, pendingPaymentPageVisits].map((each) =>
      each.pending(),
    ),
  );
  return new Set(pendingPayments.flat().flatMap(({ orderIds }) => orderIds));
}

/**
 * Returns whether the user has paid for the product since it was put into the cart. Canceled orders don't count. Both
 * times are server times.
 */
const isPaidOnOtherDevice = ({ itemInfo: { itemId }, createdAt }: Order) =>
  [...orderState.loadedUserOrdersList, ...orderState.userOrderData].some(
    ({ status, itemInfo, payedAt }) =>
      payedAt !== undefined &&
      !status?.startsWith('cancel') &&
      // Orders of the last month may lack `itemInfo`.
      itemId === itemInfo?.itemId &&
      toEpochMs(payedAt) > toEpochMs(createdAt),
  );

/** Returns the cart items whose product was paid for on another device. */
export async function findPaidOnOtherDevice() {
  await waitForServerDates();
  return orderState.currentUserOrdersList.filter(isPaidOnOtherDevice);
}

/**
 * Returns whether the user has been notified of a payment for a product in the cart. Payments in `knownOrderIds` don't
 * count, because they were known before this purchase.
 */
export const isCartPaidByNewOrders = (knownOrderIds: readonly string[]) => {
  const newOrderIds = notifiedPayments.orderIds.filter((id) => !knownOrderIds.includes(id));
  const itemIds = orderState.currentUserOrdersList.map(({ itemInfo }) => itemInfo.itemId);
  return orderState.loadedUserOrdersList.some(
    ({ _id, itemInfo }) => newOrderIds.includes(_id!) && itemIds.includes(itemInfo.itemId),
  );
};

/**
 * Asks the backend whether one of these orders is paid: those in the cart, other unpaid ones of the same products, and
 * those of visited payment pages.
 */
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
 * - `'paid'`: on this or on another device. The response to the payment may have been lost.
 * - `'unpaid'`: the user can pay.
 * - `'unknown'`: an earlier payment for one of the products may have succeeded. The user must not pay again.
 * - `'no response'`: the backend didn't respond, and no earlier payment for these products is pending.
 */
type CartPayment = 'paid' | 'unpaid' | 'unknown' | 'no response';

/**
 * Checks before a payment whether the cart is already paid, so that the user isn't charged twice.
 *
 * The outcome of an earlier payment for the cart may become known during the check. `onLatePayment` then receives the
 * paid orders, or `onRefused` the reason for the refusal.
 */
export async function checkCartPayment(
  onLatePayment?: (paid: readonly Order[]) => void,
  onRefused?: (reason: string) => void,
): Promise<CartPayment> {
  const itemIds = orderState.currentUserOrdersList.map(({ itemInfo }) => itemInfo.itemId);
  const isForCart = (payment: PendingPayment) =>
    payment.itemIds.some((itemId) => itemIds.includes(itemId));
  let hasLatePayment = false;
  const onOutcome: OutcomeListener = (outcome, payment, onPaid) => {
    if (!isForCart(payment)) return showLatePaymentOutcome(outcome, payment, onPaid);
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

  // Another device may have paid a moment ago.
  await loadUserOrderData();
  if ((await findPaidOnOtherDevice()).length) return 'paid';

  // The user may have left KakaoPay's page just as it charged them.
  const visits = (await pendingPaymentPageVisits.pending()).filter(isForCart);
  const isAnyPaid = await isAnyCartOrderPaid(itemIds, visits);
  if (isAnyPaid === undefined) return visits.length ? 'unknown' : 'no response';
  // Settles the visits, because the caller shows the outcome. Otherwise another alert would show it again later.
  if (isAnyPaid && visits.length)
    await pendingPaymentPageVisits.settle((outcome, visit) => {
      if (outcome !== 'not done') onOutcome(outcome, visit);
    });
  return isAnyPaid ? 'paid' : 'unpaid';
}
