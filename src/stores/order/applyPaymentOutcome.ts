import { BackendApis } from '../../net/BackendApis';
import type { Order, PaymentResult } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { byReference, createStore } from '../createStore';
import { UserStore } from '../UserStore';
import { expireCouponOverride, spendCoupon } from '../user/coupons';
import { loadLatestOrders } from './allOrders';
import type { PendingPayment } from './fetchPaymentOutcome';
import { pollOrderCounts } from './orderCounts';
import { markOrdersPaid } from './orderOverrides';
import { orderState } from './orderState';
import { isPaid, type PaymentOutcome, type PaymentResponse } from './paymentResponse';

const notPaidMessage = '결제가 이루어지지 않았어요. 잠시 후 다시 시도해주세요.';

/** The ids of orders whose payment the buyer knows of, since the application opened. */
export const notifiedPayments = createStore({ orderIds: byReference<readonly string[]>([]) });
export const isBuyerNotified = ({ orderIds }: PendingPayment) =>
  orderIds.some((id) => notifiedPayments.orderIds.includes(id));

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

/** After a refusal: another phone may have paid for it, or spent the coupon. */
export function refetchAfterRefusal({ usedCouponId }: PendingPayment) {
  if (usedCouponId) expireCouponOverride(usedCouponId);
  loadLatestOrders();
  UserStore.loadUserCoupons();
}

type PurchaseHandler = (paid: readonly Order[]) => void;

/**
 * Brings the stores up to date once the orders are paid. `onPaid` saves what else the response says; `onPurchase` runs once for
 * each purchase.
 */
export function applyPaymentOutcome(
  outcome: PaymentOutcome,
  payment: PendingPayment,
  onPaid?: (result: PaymentResult) => void,
  onPurchase?: PurchaseHandler,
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
    onPurchase?.(paid);
  }
  return outcome;
}

/** What the pages do for a purchase besides showing its end. They stand above the stores, and hand it over. */
const latePurchaseHandler: { handler: PurchaseHandler } = { handler: () => {} };
export const provideLatePurchaseHandler = (handler: PurchaseHandler) =>
  Object.assign(latePurchaseHandler, { handler });

/** As `applyPaymentOutcome`, for a payment whose end nobody sees any more, unless the caller brings another `onPurchase`. */
export const applyLatePaymentOutcome = (
  outcome: PaymentOutcome,
  payment: PendingPayment,
  onPaid?: (result: PaymentResult) => void,
  onPurchase = latePurchaseHandler.handler,
) => applyPaymentOutcome(outcome, payment, onPaid, onPurchase);

/** The buyer may be anywhere in the shop by now, and may have heard of it another way. */
export function showLatePaymentOutcome(
  outcome: PaymentOutcome,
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
