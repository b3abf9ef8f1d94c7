import type { Order } from '../../net/records/Order';
import { toEpochMs } from '../../text/toKoreanTime';
import { waitForServerDates } from '../serverClock';
import { loadUserOrderData } from './allOrders';
import { pendingPagePayments, saveKakaoPayRegistration, settlePagePayments } from './kakaoPay';
import { orderState } from './orderState';
import {
  applyLatePaymentOutcome,
  isAnyOrderPaid,
  isPaid,
  notifiedPayments,
  type PaymentResponse,
  type PendingPayment,
  pendingPaymentRequests,
  showLatePaymentOutcome,
} from './pay';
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

/**
 * Whether the cart is paid already, also by a payment whose answer got lost or from another phone. Nothing while the
 * buyer may have paid for one of these products and nobody knows: then they must not pay anew. Whoever can show the end of
 * a payment that comes out only now brings `onLatePayment`, and hears in `onRefused` why an earlier one was refused.
 */
export async function isCartPaid(
  onLatePayment?: (paid: readonly Order[]) => void,
  onRefused?: (reason: string) => void,
): Promise<boolean | 'no answer' | undefined> {
  const itemIds = orderState.currentUserOrdersList.map(({ itemInfo }) => itemInfo.itemId);
  const isSameProduct = (payment: PendingPayment) =>
    payment.itemIds.some((itemId) => itemIds.includes(itemId));
  const responses: PaymentResponse[] = [];
  const onOutcome: typeof showLatePaymentOutcome = (outcome, payment) => {
    if (!isSameProduct(payment))
      return showLatePaymentOutcome(outcome, payment, saveKakaoPayRegistration);
    const response = applyLatePaymentOutcome(
      outcome,
      payment,
      saveKakaoPayRegistration,
      onLatePayment,
    );
    responses.push(response);
    if (outcome !== 'not done' && response?.data?.msg) onRefused?.(response.data.msg);
  };
  const unsettledPayments = [
    ...(await pendingPaymentRequests.settle(onOutcome)),
    ...(await settlePagePayments(onOutcome)),
  ];
  if (responses.some(isPaid)) return true;
  if (unsettledPayments.some(isSameProduct)) return undefined;

  // The other phone may have paid a moment ago.
  await loadUserOrderData();
  if ((await findPaidOnOtherDevice()).length) return true;

  const unpaid = orderState.loadedUserOrdersList.filter(
    ({ status, itemInfo }) => status === 'pre-pay' && itemIds.includes(itemInfo.itemId),
  );
  // They may have left KakaoPay's page just as it took the money.
  const visits = (await pendingPaymentPageVisits.pending()).filter(isSameProduct);
  const ids = [
    ...[...orderState.currentUserOrdersList, ...unpaid].map(({ _id }) => _id!),
    ...visits.flatMap(({ orderIds }) => orderIds),
  ];
  const arePaid = await isAnyOrderPaid([...new Set(ids)]);
  if (arePaid === undefined) return visits.length ? undefined : 'no answer';
  // The buyer reads it now, and need not be told again.
  if (arePaid && visits.length)
    await pendingPaymentPageVisits.settle((outcome, visit) => {
      if (outcome !== 'not done') onOutcome(outcome, visit);
    });
  return arePaid;
}
