import { BackendApis } from '../../net/BackendApis';
import { createPendingOperations } from '../../net/pendingOperations';
import type { Order, PaymentResult } from '../../net/records/Order';
import type { ServiceResponse } from '../../net/service';
import { ifSameSession } from '../sync/ifSameSession';
import { UserStore } from '../UserStore';
import {
  applyAndShowLatePaymentOutcome,
  applyPaymentOutcome,
  type OutcomeListener,
} from './applyPaymentOutcome';
import {
  fetchPaymentOutcome,
  type PendingPayment,
  toPendingPayment,
  verifyRefusal,
} from './fetchPaymentOutcome';
import { isPaymentOrDialogOpen } from './isPaymentOrDialogOpen';
import { saveKakaoPayRegistration } from './kakaoPaySubscription';
import { orderState } from './orderState';
import { getOrdersToPay, pay } from './pay';
import {
  hasProcessedOrders,
  ignoreInconclusiveResponse,
  keepRefusalMessageOnly,
  normalizePaymentResponse,
  type PaymentOutcome,
  type PaymentResponse,
  type Refusal,
} from './paymentResponse';

// A one-time payment on KakaoPay's page. The app uploads the cart, the user pays on the page, and the app reports the
// result to the backend.

export async function uploadUpdatedOrdersInfo(extraFields: Partial<Order> = {}): Promise<boolean> {
  const orders = getOrdersToPay().map((order) => ({ ...order, ...extraFields }));
  return (await BackendApis.updateOrdersOptionsInfo(orders)) ?? false;
}

/** Uploads the cart with the id `orderIndicator`, which the payment page uses. */
export async function uploadUpdatedOrdersInfoWithOrderIndicator(
  orderIndicator: string,
  externalPaymentInfo?: Order['externalPaymentInfo'],
) {
  const isUploaded = await uploadUpdatedOrdersInfo({
    orderIndicator,
    ...(externalPaymentInfo && { externalPaymentInfo }),
  });
  const addressInfo = UserStore.userInfo.defaultAddressInfo;
  orderState.setCurrentUserOrdersList(
    orderState.currentUserOrdersList.map((cartItem) => ({
      ...cartItem,
      orderIndicator,
      addressInfo,
    })),
  );
  return isUploaded;
}

type Recorder = 'recordKakaoSinglePayResultFromImp' | 'recordKakaoSinglePayResultFromNicepay';
type PageResult = Parameters<(typeof BackendApis)[Recorder]>[1];

/** Persisted until the outcome of the payment is known. */
interface PagePayment extends PendingPayment {
  recorder: Recorder;
  result: PageResult;
  orders: Order[];
  addressId?: string;
}

/** Removes the address and the coupon list. They contain personal data, which must not be persisted. */
const withoutPersonalData = (orders: readonly Order[]) =>
  orders.map(({ addressInfo, couponsInfo, ...order }) => order as Order);

function withPersonalData({ orders, addressId }: PagePayment): Order[] {
  const { couponsInfo, userInfo } = UserStore;
  const addressInfo = [userInfo.defaultAddressInfo, ...(userInfo.addressesInfo ?? [])].find(
    (address) => address?.addressId === addressId,
  );
  return orders.map((order) => ({ ...order, addressInfo, couponsInfo }));
}

async function reportPagePayment(
  payment: PagePayment,
  saveRefusal: (refusal: Refusal) => PaymentResponse = () => undefined,
): Promise<PaymentResponse> {
  const orders = withPersonalData(payment);
  // Keeps the payment pending after an unclear error, because KakaoPay may already have charged the user.
  const response = ignoreInconclusiveResponse(
    await BackendApis[payment.recorder](orders, payment.result),
  );
  return verifyRefusal(normalizePaymentResponse(response, hasProcessedOrders), payment, (refusal) =>
    saveRefusal(keepRefusalMessageOnly(refusal)),
  );
}

/** Reports the payment again if the orders are still unpaid, because KakaoPay may already have charged the user. */
async function handleLateOutcome(
  outcome: PaymentOutcome,
  payment: PagePayment,
  onOutcome: OutcomeListener,
) {
  if (outcome !== 'not done') return onOutcome(outcome, payment, saveKakaoPayRegistration);
  const endTracking = pendingPagePayments.track(payment);
  const response = await ifSameSession(reportPagePayment(payment));
  endTracking(response !== undefined);
  if (response) onOutcome(response, payment, saveKakaoPayRegistration);
}

/**
 * Payments on KakaoPay's page whose outcome isn't known yet. Before the app reports a payment again, it checks whether
 * the orders are paid. Otherwise, the backend could refuse the second report, and the user would think that the payment
 * had failed.
 */
export const pendingPagePayments = createPendingOperations<
  PagePayment,
  ServiceResponse<PaymentResult>
>({
  name: 'pagePayment',
  fetchOutcome: fetchPaymentOutcome,
  notify: (outcome, payment) => handleLateOutcome(outcome, payment, applyAndShowLatePaymentOutcome),
  isBusy: isPaymentOrDialogOpen,
});

/** Returns the payments that are still pending. */
export async function settlePagePayments(onOutcome: OutcomeListener): Promise<PendingPayment[]> {
  const reports: Promise<void>[] = [];
  await pendingPagePayments.settle((outcome, payment) => {
    reports.push(handleLateOutcome(outcome, payment, onOutcome));
  });
  await Promise.all(reports);
  return pendingPagePayments.pending();
}

async function submitPagePayment(payment: PagePayment): Promise<PaymentResponse> {
  const outcome = await pendingPagePayments.request(payment, (saveRefusal) =>
    reportPagePayment(payment, saveRefusal),
  );
  return applyPaymentOutcome(outcome, payment, saveKakaoPayRegistration);
}

const createRecorder =
  (recorder: Recorder) =>
  (result: PageResult, orders: readonly Order[] = getOrdersToPay()): Promise<PaymentResponse> => {
    // Free orders have no result, because they skip the payment page.
    if (!Object.keys(result).length)
      return pay(
        (cart) => BackendApis[recorder](cart, result),
        hasProcessedOrders,
        saveKakaoPayRegistration,
      );
    return submitPagePayment({
      ...toPendingPayment(orders),
      recorder,
      result,
      orders: withoutPersonalData(orders),
      addressId: orders[0]?.addressInfo?.addressId,
    });
  };

export const recordKakaoSinglePayResultFromImp = createRecorder(
  'recordKakaoSinglePayResultFromImp',
);
export const recordKakaoSinglePayResultFromNicepay = createRecorder(
  'recordKakaoSinglePayResultFromNicepay',
);

export async function resubmitPagePayment(): Promise<PaymentResponse> {
  const latest = (await pendingPagePayments.pending()).at(-1);
  return latest && submitPagePayment(latest);
}
