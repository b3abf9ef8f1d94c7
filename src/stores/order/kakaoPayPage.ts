import { BackendApis } from '../../net/BackendApis';
import { createPendingOperation } from '../../net/pendingOperations';
import type { Order, PaymentResult } from '../../net/records/Order';
import type { ServiceResponse } from '../../net/service';
import { ifSameSession } from '../sync/ifSameSession';
import { UserStore } from '../UserStore';
import { applyPaymentOutcome, showLatePaymentOutcome } from './applyPaymentOutcome';
import {
  fetchPaymentOutcome,
  type PendingPayment,
  toPendingPayment,
  verifyRefusal,
} from './fetchPaymentOutcome';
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
} from './paymentResponse';

/** Tells the backend how the cart stands before the buyer leaves for a payment page, and answers whether it has heard. */
export async function uploadUpdatedOrdersInfo(extraFields: Partial<Order> = {}): Promise<boolean> {
  const orders = getOrdersToPay().map((order) => ({ ...order, ...extraFields }));
  return (await BackendApis.updateOrdersOptionsInfo(orders)) ?? false;
}

/**
 * The same under the id by which the payment page will name the cart. The entries keep it. What the page takes off by
 * itself goes along: the shop has to know it, should it hear of the payment from the page alone.
 */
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

/** What the buyer has paid at a payment page, for as long as the backend doesn't know of it. */
interface PagePayment extends PendingPayment {
  recorder: Recorder;
  result: PageResult;
  orders: Order[];
  addressId?: string;
}

/** The address and the coupons are the buyer's own, and don't lie about on the device. */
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
  saveRefusal: Parameters<typeof verifyRefusal>[2] = () => undefined,
): Promise<PaymentResponse> {
  const response = await BackendApis[payment.recorder](withPersonalData(payment), payment.result);
  // The money is gone, also if nobody has listened. Whose session is over tells it in the next one.
  return verifyRefusal(
    normalizePaymentResponse(ignoreInconclusiveResponse(response), hasProcessedOrders),
    payment,
    (refusal) => saveRefusal(keepRefusalMessageOnly(refusal)),
  );
}

type OutcomeListener = typeof showLatePaymentOutcome;

/**
 * KakaoPay has the money, so "not done" says no more than that the backend hasn't heard of it. By then nobody is at work on
 * the first telling, and the second can't meet it.
 */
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
 * What was paid at a page. A backend that hears of it twice may refuse what it has recorded, and the buyer would read that
 * they haven't paid: it is first asked how the orders stand.
 */
export const pendingPagePayments = createPendingOperation<
  PagePayment,
  ServiceResponse<PaymentResult>
>({
  name: 'pagePayment',
  fetchOutcome: fetchPaymentOutcome,
  notify: (outcome, payment) => handleLateOutcome(outcome, payment, showLatePaymentOutcome),
});

/** Asks for what is open, and gives what still is once the backend has heard of the rest. */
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
    // A cart that costs nothing has been at no page.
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

/** Asks how the latest payment at a page stands, if that isn't known yet. */
export async function recheckPagePayment(): Promise<PaymentResponse> {
  const latest = (await pendingPagePayments.pending()).at(-1);
  return latest && submitPagePayment(latest);
}
