import { BackendApis } from '../../net/BackendApis';
import type { Order, PaymentResult } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { byReference, createStore } from '../createStore';
import { UserStore } from '../UserStore';
import { discardCouponOverride, spendCoupon } from '../user/coupons';
import { refetchOrdersForCheckout } from './allOrders';
import type { PendingPayment } from './fetchPaymentOutcome';
import { pollOrderCounts } from './orderCounts';
import { markOrdersPaid } from './orderOverrides';
import { orderState } from './orderState';
import { isPaid, type PaymentOutcome, type PaymentResponse } from './paymentResponse';

const notPaidMessage = '결제가 이루어지지 않았어요. 잠시 후 다시 시도해주세요.';

/** Ids of paid orders whose payment the user already knows about. */
export const notifiedPayments = createStore({ orderIds: byReference<readonly string[]>([]) });
export const isUserNotified = ({ orderIds }: PendingPayment) =>
  orderIds.some((id) => notifiedPayments.orderIds.includes(id));

const isCouponUsed = (couponId: string, paid: readonly Order[]) =>
  paid.some(({ selectedCouponInfo }) => !selectedCouponInfo || selectedCouponInfo._id === couponId);

async function runPaymentSideEffects(paid: readonly Order[], usedCouponId?: string) {
  const { meetUpInfo } = UserStore.userInfo;
  if (meetUpInfo?.meetUpCompleted && paid[0]) {
    const { itemId, itemTitle, itemImageUri } = paid[0].itemInfo;
    BackendApis.recordMeetUpOrderedItem(meetUpInfo._id, itemId, itemTitle, itemImageUri);
  }
  if (usedCouponId && isCouponUsed(usedCouponId, paid)) await spendCoupon(usedCouponId);
  // Keeps a coupon that the user has already selected for the next purchase.
  const { orderId: orderWithCoupon } = orderState.selectedCouponInfo;
  if (paid.some(({ _id }) => _id === orderWithCoupon)) orderState.setSelectedCouponInfo({});
}

/** Reloads orders and coupons, because another device may have paid for the order or used the coupon. */
export function refetchAfterRefusal({ usedCouponId }: PendingPayment) {
  if (usedCouponId) discardCouponOverride(usedCouponId);
  refetchOrdersForCheckout();
  UserStore.loadUserCoupons();
}

type PurchaseHandler = (paid: readonly Order[]) => void;

/**
 * Updates the stores with the outcome of a payment. `onPurchase` runs only if the user wasn't notified of this payment
 * before.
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
  const isNewOutcome = !isUserNotified(payment);
  notifiedPayments.setOrderIds([...notifiedPayments.orderIds, ...paid.map(({ _id }) => _id!)]);
  markOrdersPaid(paid);
  onPaid?.(outcome.data);
  if (isNewOutcome) {
    // After a restart, only the pending payment knows which link led to the purchase. Keeps a newer link.
    if (payment.rewardLink && !UserStore.rewardLinkInfo.itemId)
      UserStore.setRewardLinkInfo(payment.rewardLink);
    pollOrderCounts();
    runPaymentSideEffects(paid, payment.usedCouponId);
    onPurchase?.(paid);
  }
  return outcome;
}

const latePurchaseHandler: { handler: PurchaseHandler } = { handler: () => {} };
export const provideLatePurchaseHandler = (handler: PurchaseHandler) =>
  Object.assign(latePurchaseHandler, { handler });

export const applyLatePaymentOutcome = (
  outcome: PaymentOutcome,
  payment: PendingPayment,
  onPaid?: (result: PaymentResult) => void,
  onPurchase = latePurchaseHandler.handler,
) => applyPaymentOutcome(outcome, payment, onPaid, onPurchase);

/** Shows no alert if the user already knows of the payment. */
export function applyAndShowLatePaymentOutcome(
  outcome: PaymentOutcome,
  payment: PendingPayment,
  onPaid?: (result: PaymentResult) => void,
) {
  const isNewOutcome = !isUserNotified(payment);
  const response = applyLatePaymentOutcome(outcome, payment, onPaid);
  if (!isNewOutcome) return;
  const orderListHint = '내 정보 > 주문/배송에서 주문 정보를 확인해주세요.';
  const [title, text] = isPaid(response)
    ? ['결제가 완료되었어요', orderListHint]
    : response
      ? ['결제되지 않았어요', response.data?.msg ?? notPaidMessage]
      : ['결제 결과를 확인하지 못했어요', orderListHint];
  alert(title!, `${payment.title}\n${text}`);
}
export type OutcomeListener = typeof applyAndShowLatePaymentOutcome;
