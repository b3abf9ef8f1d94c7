import { BackendApis } from '../../net/BackendApis';
import { discardServerError } from '../../net/discardServerError';
import { createPendingOperation, type Outcome } from '../../net/pendingOperations';
import type { Order, PaymentResult } from '../../net/records/Order';
import type { ServiceResponse } from '../../net/service';
import { alert } from '../../platform/dialogs';
import { pause } from '../../platform/pause';
import { byReference, createStore } from '../createStore';
import { UserStore } from '../UserStore';
import { expireCouponOverride, spendCoupon } from '../user/coupons';
import { loadLatestOrders, loadUserOrdersList } from './allOrders';
import { buildOrderTitle } from './buildOrderTitle';
import { pollOrderCounts } from './orderCounts';
import { markOrdersPaid } from './orderOverrides';
import { orderState } from './orderState';
import { selectedCouponOf } from './prices';

export type PaymentResponse = ServiceResponse<PaymentResult> | undefined;

const notPaidMessage = '결제가 이루어지지 않았어요. 잠시 후 다시 시도해주세요.';

/** A coupon that takes nothing off is not used up. */
function getUsedCoupon(cartItem: Order) {
  const coupon = selectedCouponOf(cartItem);
  return coupon && coupon.finalDiscountAmount !== 0 ? coupon : {};
}

/** The cart as the backend takes it: each entry with the address, and the coupon with the entry it was chosen for. */
export const getOrdersToPay = (): Order[] =>
  orderState.currentUserOrdersList.map((cartItem) => ({
    ...cartItem,
    addressInfo: UserStore.userInfo.defaultAddressInfo,
    couponsInfo: UserStore.couponsInfo,
    selectedCouponInfo: getUsedCoupon(cartItem),
    // The shop may have kept what another way to pay would have taken off.
    externalPaymentInfo: null,
  }));

/** Whether the orders are paid, by an answer that `normalizePaymentResponse` has let through. */
export const isPaid = (
  response: PaymentResponse,
): response is ServiceResponse<PaymentResult> & { data: { ordersListProcessed: Order[] } } =>
  response?.status === 200 && Boolean(response.data?.ordersListProcessed);

/** Each way to pay has a word of its own for yes. */
type SuccessCheck = (result: PaymentResult) => boolean;

/** Whoever has no gateway in between, or has heard it already, gives the orders only once they are paid. */
export const hasProcessedOrders: SuccessCheck = ({ ordersListProcessed }) =>
  Boolean(ordersListProcessed);

/**
 * Without a yes no order is paid, whatever comes along. After a yes the money has moved: if nobody says for which orders,
 * the backend knows. The buyer would see no end of their purchase, and begin anew.
 */
export function normalizePaymentResponse(
  response: PaymentResponse,
  isSuccessful: SuccessCheck,
): PaymentResponse {
  if (!response?.data) return response;
  const { ordersListProcessed, ...otherData } = response.data;
  if (isSuccessful(response.data)) return ordersListProcessed?.length ? response : undefined;
  return ordersListProcessed ? { ...response, data: otherData } : response;
}

/** Another phone may have paid for the order since, with another coupon or with none. */
const isCouponUsed = (couponId: string, paid: readonly Order[]) =>
  paid.some(({ selectedCouponInfo }) => !selectedCouponInfo || selectedCouponInfo._id === couponId);

/** Tells the backend what else follows from a payment. Nobody waits for it. */
async function runPaymentSideEffects(paid: readonly Order[], usedCouponId?: string) {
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

  if (usedCouponId && isCouponUsed(usedCouponId, paid)) await spendCoupon(usedCouponId);
  // The buyer may stand in the next checkout by now, and have chosen another one there.
  const { orderId: orderWithCoupon } = orderState.selectedCouponInfo;
  if (paid.some(({ _id }) => _id === orderWithCoupon)) orderState.setSelectedCouponInfo({});
}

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

/** The ids of orders whose payment the buyer knows of, since the application opened. */
export const notifiedPayments = createStore({ orderIds: byReference<readonly string[]>([]) });
export const isBuyerNotified = ({ orderIds }: PendingPayment) =>
  orderIds.some((id) => notifiedPayments.orderIds.includes(id));

/** After a refusal: another phone may have paid for it, or spent the coupon. */
export function refetchAfterRefusal({ usedCouponId }: PendingPayment) {
  if (usedCouponId) expireCouponOverride(usedCouponId);
  loadLatestOrders();
  UserStore.loadUserCoupons();
}

/** Brings the stores up to date once the orders are paid. */
export function applyPaymentOutcome(
  outcome: Outcome<ServiceResponse<PaymentResult>>,
  payment: PendingPayment,
  onPaid?: (result: PaymentResult) => void,
): PaymentResponse {
  if (outcome === 'not done') return { status: 200, data: { msg: notPaidMessage } };
  if (!isPaid(outcome)) {
    if (outcome?.status === 400) refetchAfterRefusal(payment);
    return outcome;
  }
  const paid = outcome.data.ordersListProcessed;
  const isNewOutcome = !isBuyerNotified(payment);
  notifiedPayments.setOrderIds([...notifiedPayments.orderIds, ...paid.map(({ _id }) => _id!)]);
  markOrdersPaid(paid);
  onPaid?.(outcome.data);
  if (isNewOutcome) {
    pollOrderCounts();
    runPaymentSideEffects(paid, payment.usedCouponId);
  }
  return outcome;
}

type PurchaseHandler = (paid: readonly Order[]) => void;

/** What the pages do for a purchase besides showing its end. They stand above the stores, and hand it over. */
const latePurchaseHandler: { handler: PurchaseHandler } = { handler: () => {} };
export const provideLatePurchaseHandler = (handler: PurchaseHandler) =>
  Object.assign(latePurchaseHandler, { handler });

/** As `applyPaymentOutcome`, for a payment whose end nobody sees any more, unless the caller brings another `onPurchase`. */
export function applyLatePaymentOutcome(
  outcome: Outcome<ServiceResponse<PaymentResult>>,
  payment: PendingPayment,
  onPaid?: (result: PaymentResult) => void,
  onPurchase: PurchaseHandler = latePurchaseHandler.handler,
): PaymentResponse {
  const isNewOutcome = !isBuyerNotified(payment);
  const response = applyPaymentOutcome(outcome, payment, onPaid);
  if (isNewOutcome && isPaid(response)) onPurchase(response.data.ordersListProcessed);
  return response;
}

/** The buyer may be anywhere in the shop by now, and may have heard of it another way. */
export function showLatePaymentOutcome(
  outcome: Outcome<ServiceResponse<PaymentResult>>,
  payment: PendingPayment,
  onPaid?: (result: PaymentResult) => void,
) {
  const isNewOutcome = !isBuyerNotified(payment);
  const response = applyLatePaymentOutcome(outcome, payment, onPaid);
  if (!isNewOutcome) return;
  const orderListHint = '"내 정보" -> "내 주문 현황" 에서 주문 정보를 확인해주세요.';
  const [title, text] = isPaid(response)
    ? ['결제가 완료되었어요', orderListHint]
    : response
      ? ['결제되지 않았어요', response.data?.msg ?? notPaidMessage]
      : ['결제 결과를 확인하지 못했어요', orderListHint];
  alert(title!, `${payment.title}\n${text}`);
}

/** The answer, if it says anything of the orders: some only turn away whoever asks. */
export function ignoreInconclusiveResponse<Body extends ServiceResponse>(
  response: Body | undefined,
): Body | undefined {
  const isAccessError = !response?.data && [401, 403, 408, 429].includes(response?.status ?? 0);
  return isAccessError ? undefined : discardServerError(response);
}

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

export async function fetchPaymentOutcome({
  orderIds,
}: PendingPayment): Promise<Outcome<ServiceResponse<PaymentResult>>> {
  const isAnyPaid = await isAnyOrderPaid(orderIds);
  return isAnyPaid === false ? 'not done' : isAnyPaid && pollPaidOrders(orderIds);
}

type Refusal = NonNullable<PaymentResponse>;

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

/** What is wrong with an order may be that it is paid. Else the card is refused, and that has paid nothing. */
const isOrderRefused = ({ status, data }: Refusal) => status === 400 || Boolean(data?.msg);

/** Of what a gateway says, only the sentence for the buyer may stay on the device. */
export const keepRefusalMessageOnly = ({ status, data }: Refusal): Refusal => ({
  status,
  data: { msg: data?.msg },
});

export const pendingPaymentRequests = createPendingOperation<
  PendingPayment,
  ServiceResponse<PaymentResult>
>({
  name: 'payment',
  fetchOutcome: fetchPaymentOutcome,
  notify: showLatePaymentOutcome,
});

/**
 * Pays the cart. Gives the answer as it came, paid or not, and nothing while nobody knows which. The cart stays as it
 * is: the end of the order empties it. `onPaid` runs before the caller learns of the payment.
 */
export async function pay(
  send: (orders: readonly Order[]) => Promise<PaymentResponse>,
  isSuccessful: SuccessCheck,
  onPaid?: (result: PaymentResult) => void,
): Promise<PaymentResponse> {
  const orders = getOrdersToPay();
  const payment = toPendingPayment(orders);
  const outcome = await pendingPaymentRequests.request(payment, async (saveRefusal) =>
    verifyRefusal(normalizePaymentResponse(await send(orders), isSuccessful), payment, (refusal) =>
      isOrderRefused(refusal) ? saveRefusal(keepRefusalMessageOnly(refusal)) : refusal,
    ),
  );
  return applyPaymentOutcome(outcome, payment, onPaid);
}
