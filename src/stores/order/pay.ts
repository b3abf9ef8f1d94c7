import { BackendApis } from '../../net/BackendApis';
import { createChange, type Outcome } from '../../net/lostAnswers';
import type { Order, PaymentResult } from '../../net/records/Order';
import type { Answer } from '../../net/service';
import { wordOf } from '../../net/wordOf';
import { alert } from '../../platform/dialogs';
import { pause } from '../../platform/pause';
import { byReference, createStore } from '../createStore';
import { UserStore } from '../UserStore';
import { doubtCoupon, spendCoupon } from '../user/coupons';
import { countAnew, loadLatestOrders, loadUserOrdersList } from './orderLists';
import { orderState } from './orderState';
import { orderTitle } from './orderTitle';
import { changeToPaid } from './ownOrders';
import { couponOf } from './prices';

export type PaymentAnswer = Answer<PaymentResult> | undefined;

const nothingPaid = '결제가 이루어지지 않았어요. 잠시 후 다시 시도해주세요.';

/** A coupon that takes nothing off is not used up. */
function usedCoupon(entry: Order) {
  const coupon = couponOf(entry);
  return coupon && coupon.finalDiscountAmount !== 0 ? coupon : {};
}

/** The cart as the backend takes it: each entry with the address, and the coupon with the entry it was chosen for. */
export const ordersToPay = (): Order[] =>
  orderState.currentUserOrdersList.map((entry) => ({
    ...entry,
    addressInfo: UserStore.userInfo.defaultAddressInfo,
    couponsInfo: UserStore.couponsInfo,
    selectedCouponInfo: usedCoupon(entry),
    // The shop may have kept what another way to pay would have taken off.
    externalPaymentInfo: null,
  }));

/** Whether the orders are paid, by an answer that `judged` has let through. */
export const isPaid = (
  answer: PaymentAnswer,
): answer is Answer<PaymentResult> & { data: { ordersListProcessed: Order[] } } =>
  answer?.status === 200 && Boolean(answer.data?.ordersListProcessed);

/** Each way to pay has a word of its own for yes. */
type Judge = (result: PaymentResult) => boolean;

/** Whoever has no gateway in between, or has heard it already, gives the orders only once they are paid. */
export const byOrders: Judge = ({ ordersListProcessed }) => Boolean(ordersListProcessed);

/**
 * Without a yes no order is paid, whatever comes along. After a yes the money has moved: if nobody says for which orders,
 * the backend knows. The buyer would see no end of their purchase, and begin anew.
 */
export function judged(answer: PaymentAnswer, isYes: Judge): PaymentAnswer {
  if (!answer?.data) return answer;
  const { ordersListProcessed, ...others } = answer.data;
  if (isYes(answer.data)) return ordersListProcessed?.length ? answer : undefined;
  return ordersListProcessed ? { ...answer, data: others } : answer;
}

/** Another phone may have paid for the order since, with another coupon or with none. */
const isSpentFor = (couponId: string, paid: readonly Order[]) =>
  paid.some(({ selectedCouponInfo }) => !selectedCouponInfo || selectedCouponInfo._id === couponId);

/** Tells the backend what else follows from a payment. Nobody waits for it. */
async function tidyUp(paid: readonly Order[], usedCouponId?: string) {
  paid.forEach(async ({ _id, itemInfo, linkShareDiscountLogs }, position) => {
    const { itemId, itemTitle, itemImageUri } = itemInfo;
    const item = [itemId, itemTitle, itemImageUri] as const;
    const { invitorId, orderId } = linkShareDiscountLogs?.[0] ?? {};
    if (invitorId && orderId)
      await BackendApis.checkAndRefundTeamDealLinkInvitor(invitorId, orderId, _id!, ...item);
    const { meetUpInfo } = UserStore.userInfo;
    if (position === 0 && meetUpInfo?.meetUpCompleted)
      BackendApis.recordMeetUpOrderedItem(meetUpInfo._id, ...item);
  });

  if (usedCouponId && isSpentFor(usedCouponId, paid)) await spendCoupon(usedCouponId);
  // The buyer may stand in the next checkout by now, and have chosen another one there.
  const { orderId: orderWithCoupon } = orderState.selectedCouponInfo;
  if (paid.some(({ _id }) => _id === orderWithCoupon)) orderState.setSelectedCouponInfo({});
}

/** What is kept of a payment on the device until its outcome is known. */
export interface OpenPayment {
  orderIds: string[];
  itemIds: string[];
  title: string;
  usedCouponId?: string;
}

export const openPaymentOf = (orders: readonly Order[]): OpenPayment => ({
  orderIds: orders.map(({ _id }) => _id!),
  itemIds: orders.map(({ itemInfo }) => itemInfo.itemId),
  title: orderTitle(orders),
  usedCouponId: orders.find(({ selectedCouponInfo }) => selectedCouponInfo?._id)?.selectedCouponInfo
    ?._id,
});

/** The ids of orders whose payment the buyer knows of, since the application opened. */
export const toldPayments = createStore({ orderIds: byReference<readonly string[]>([]) });
export const isKnownAsPaid = ({ orderIds }: OpenPayment) =>
  orderIds.some((id) => toldPayments.orderIds.includes(id));

/** After a refusal: another phone may have paid for it, or spent the coupon. */
export function askWhatIsLeft({ usedCouponId }: OpenPayment) {
  if (usedCouponId) doubtCoupon(usedCouponId);
  loadLatestOrders();
  UserStore.loadUserCoupons();
}

/** Brings the stores up to date once the orders are paid. */
export function noteOutcome(
  outcome: Outcome<Answer<PaymentResult>>,
  payment: OpenPayment,
  onPaid?: (result: PaymentResult) => void,
): PaymentAnswer {
  if (outcome === 'not done') return { status: 200, data: { msg: nothingPaid } };
  if (!isPaid(outcome)) {
    if (outcome?.status === 400) askWhatIsLeft(payment);
    return outcome;
  }
  const paid = outcome.data.ordersListProcessed;
  const isNews = !isKnownAsPaid(payment);
  toldPayments.setOrderIds([...toldPayments.orderIds, ...paid.map(({ _id }) => _id!)]);
  changeToPaid(paid);
  onPaid?.(outcome.data);
  if (isNews) {
    countAnew();
    tidyUp(paid, payment.usedCouponId);
  }
  return outcome;
}

type PurchaseEnd = (paid: readonly Order[]) => void;

/** What the pages do for a purchase besides showing its end. They stand above the stores, and hand it over. */
const lateEnd: { of: PurchaseEnd } = { of: () => {} };
export const provideLateEnd = (of: PurchaseEnd) => Object.assign(lateEnd, { of });

/** As `noteOutcome`, for a payment whose end nobody sees any more, unless the caller brings another `end`. */
export function noteLateOutcome(
  outcome: Outcome<Answer<PaymentResult>>,
  payment: OpenPayment,
  onPaid?: (result: PaymentResult) => void,
  end: PurchaseEnd = lateEnd.of,
): PaymentAnswer {
  const isNews = !isKnownAsPaid(payment);
  const answer = noteOutcome(outcome, payment, onPaid);
  if (isNews && isPaid(answer)) end(answer.data.ordersListProcessed);
  return answer;
}

/** The buyer may be anywhere in the shop by now, and may have heard of it another way. */
export function tellOutcome(
  outcome: Outcome<Answer<PaymentResult>>,
  payment: OpenPayment,
  onPaid?: (result: PaymentResult) => void,
) {
  const isNews = !isKnownAsPaid(payment);
  const answer = noteLateOutcome(outcome, payment, onPaid);
  if (!isNews) return;
  const whereToLook = '"내 정보" -> "내 주문 현황" 에서 주문 정보를 확인해주세요.';
  const [title, text] = isPaid(answer)
    ? ['결제가 완료되었어요', whereToLook]
    : answer
      ? ['결제되지 않았어요', answer.data?.msg ?? nothingPaid]
      : ['결제 결과를 확인하지 못했어요', whereToLook];
  alert(title!, `${payment.title}\n${text}`);
}

/** The answer, if it says anything of the orders: some only turn away whoever asks. */
export function wordOnOrders<Reply extends Answer>(answer: Reply | undefined): Reply | undefined {
  const isTurnedAway = !answer?.data && [401, 403, 408, 429].includes(answer?.status ?? 0);
  return isTurnedAway ? undefined : wordOf(answer);
}

/** Whether the backend knows one of the orders as paid. Nothing while it doesn't say. */
export async function areOrdersPaid(orderIds: readonly string[]): Promise<boolean | undefined> {
  const answer = wordOnOrders(await BackendApis.confirmPayableOrders(orderIds));
  return answer && answer.status === 200 && Boolean(answer.data);
}

/** The orders as they are now that one of them is known as paid. */
async function findPaid(orderIds: readonly string[]): Promise<PaymentAnswer> {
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

export async function askForOrders({
  orderIds,
}: OpenPayment): Promise<Outcome<Answer<PaymentResult>>> {
  const arePaid = await areOrdersPaid(orderIds);
  return arePaid === false ? 'not done' : arePaid && findPaid(orderIds);
}

type Refusal = NonNullable<PaymentAnswer>;

/**
 * An answer that says no may be the second one. Browsers send a request again by themselves when its connection
 * breaks, and by then the first may have paid: the orders say whether it has. While nobody tells how they stand, it is
 * `unconfirmed`.
 */
export async function unlessPaid(
  answer: PaymentAnswer,
  { orderIds }: OpenPayment,
  unconfirmed: (refusal: Refusal) => PaymentAnswer,
): Promise<PaymentAnswer> {
  // Whose session is over would hear nothing of the orders either.
  if (!answer || isPaid(answer) || answer.status === 401) return answer;
  const arePaid = await areOrdersPaid(orderIds);
  if (arePaid === undefined) return unconfirmed(answer);
  return arePaid ? findPaid(orderIds) : answer;
}

/** What is wrong with an order may be that it is paid. Else the card is refused, and that has paid nothing. */
const isOfOrder = ({ status, data }: Refusal) => status === 400 || Boolean(data?.msg);

/** Of what a gateway says, only the sentence for the buyer may stay on the device. */
export const reasonOf = ({ status, data }: Refusal): Refusal => ({
  status,
  data: { msg: data?.msg },
});

export const requestedPayments = createChange<OpenPayment, Answer<PaymentResult>>({
  name: 'payment',
  ask: askForOrders,
  tell: tellOutcome,
});

/**
 * Pays the cart. Gives the answer as it came, paid or not, and nothing while nobody knows which. The cart stays as it
 * is: the end of the order empties it. `onPaid` runs before the caller learns of the payment.
 */
export async function pay(
  send: (orders: readonly Order[]) => Promise<PaymentAnswer>,
  isYes: Judge,
  onPaid?: (result: PaymentResult) => void,
): Promise<PaymentAnswer> {
  const orders = ordersToPay();
  const payment = openPaymentOf(orders);
  const outcome = await requestedPayments.request(payment, async (keepRefusal) =>
    unlessPaid(judged(await send(orders), isYes), payment, (refusal) =>
      isOfOrder(refusal) ? keepRefusal(reasonOf(refusal)) : refusal,
    ),
  );
  return noteOutcome(outcome, payment, onPaid);
}
