import type { Order } from '../../net/records/Order';
import { timeOf } from '../../text/inKorea';
import { momentsPutRight } from '../serverClock';
import { keepRegistration, pagePayments, settlePagePayments } from './kakaoPay';
import { loadUserOrderData } from './orderLists';
import { orderState } from './orderState';
import { pageVisits } from './pageVisits';
import {
  areOrdersPaid,
  isPaid,
  noteLateOutcome,
  type OpenPayment,
  type PaymentAnswer,
  requestedPayments,
  tellOutcome,
  toldPayments,
} from './pay';

/** The ids of orders that somebody may have paid already. */
export async function ordersInDoubt() {
  const open = await Promise.all(
    [requestedPayments, pagePayments, pageVisits].map((each) => each.open()),
  );
  return new Set(open.flat().flatMap(({ orderIds }) => orderIds));
}

/** Another phone has paid for the same product since it was put into the cart. Both times are the backend's. */
const isPaidElsewhere = ({ itemInfo: { itemId }, createdAt }: Order) =>
  [...orderState.loadedUserOrdersList, ...orderState.userOrderData].some(
    ({ status, itemInfo, payedAt }) =>
      payedAt !== undefined &&
      !status?.startsWith('cancel') &&
      // The orders of the last month may come without what was bought.
      itemId === itemInfo?.itemId &&
      timeOf(payedAt) > timeOf(createdAt),
  );

/** What of the cart another phone has paid for. */
export async function paidElsewhere() {
  await momentsPutRight();
  return orderState.currentUserOrdersList.filter(isPaidElsewhere);
}

/** Whether the buyer was told of another payment for a product of the cart, since they knew of the `told` orders. */
export const isPaidSince = (told: readonly string[]) => {
  const news = toldPayments.orderIds.filter((id) => !told.includes(id));
  const itemIds = orderState.currentUserOrdersList.map(({ itemInfo }) => itemInfo.itemId);
  return orderState.loadedUserOrdersList.some(
    ({ _id, itemInfo }) => news.includes(_id!) && itemIds.includes(itemInfo.itemId),
  );
};

/**
 * Whether the cart is paid already, also by a payment whose answer got lost or from another phone. Nothing while the
 * buyer may have paid for one of these products and nobody knows: then they must not pay anew. Whoever can show the end of
 * a payment that comes out only now brings `showEnd`, and hears in `tellReason` why an earlier one was refused.
 */
export async function isCartPaid(
  showEnd?: (paid: readonly Order[]) => void,
  tellReason?: (reason: string) => void,
): Promise<boolean | 'no answer' | undefined> {
  const itemIds = orderState.currentUserOrdersList.map(({ itemInfo }) => itemInfo.itemId);
  const isSameProduct = (payment: OpenPayment) =>
    payment.itemIds.some((itemId) => itemIds.includes(itemId));
  const heard: PaymentAnswer[] = [];
  const hear: typeof tellOutcome = (outcome, payment) => {
    if (!isSameProduct(payment)) return tellOutcome(outcome, payment, keepRegistration);
    const answer = noteLateOutcome(outcome, payment, keepRegistration, showEnd);
    heard.push(answer);
    if (outcome !== 'not done' && answer?.data?.msg) tellReason?.(answer.data.msg);
  };
  const open = [...(await requestedPayments.settle(hear)), ...(await settlePagePayments(hear))];
  if (heard.some(isPaid)) return true;
  if (open.some(isSameProduct)) return undefined;

  // The other phone may have paid a moment ago.
  await loadUserOrderData();
  if ((await paidElsewhere()).length) return true;

  const unpaid = orderState.loadedUserOrdersList.filter(
    ({ status, itemInfo }) => status === 'pre-pay' && itemIds.includes(itemInfo.itemId),
  );
  // They may have left KakaoPay's page just as it took the money.
  const visits = (await pageVisits.open()).filter(isSameProduct);
  const ids = [
    ...[...orderState.currentUserOrdersList, ...unpaid].map(({ _id }) => _id!),
    ...visits.flatMap(({ orderIds }) => orderIds),
  ];
  const arePaid = await areOrdersPaid([...new Set(ids)]);
  if (arePaid === undefined) return visits.length ? undefined : 'no answer';
  // The buyer reads it now, and need not be told again.
  if (arePaid && visits.length)
    await pageVisits.settle((outcome, visit) => {
      if (outcome !== 'not done') hear(outcome, visit);
    });
  return arePaid;
}
