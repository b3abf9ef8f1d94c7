import { BackendApis } from '../../net/BackendApis';
import { createPendingOperation, type Outcome } from '../../net/pendingOperations';
import type { Order, PaymentResult } from '../../net/records/Order';
import type { ServiceResponse } from '../../net/service';
import { ifSameSession } from '../sync/ifSameSession';
import { UserStore } from '../UserStore';
import { setUserKakaoPayInfo } from '../user/userRecord';
import { buildOrderTitle } from './buildOrderTitle';
import { getAmountToPay } from './getAmountToPay';
import { orderState } from './orderState';
import {
  applyPaymentOutcome,
  fetchPaymentOutcome,
  getOrdersToPay,
  hasProcessedOrders,
  ignoreInconclusiveResponse,
  keepRefusalMessageOnly,
  normalizePaymentResponse,
  type PaymentResponse,
  type PendingPayment,
  pay,
  showLatePaymentOutcome,
  toPendingPayment,
  verifyRefusal,
} from './pay';

/** Pays with KakaoPay as the buyer has registered it. */
export async function requestKakaoSubscriptionPay() {
  const { kakaoPayInfo } = UserStore.userInfo;
  return (
    kakaoPayInfo &&
    pay(
      (orders) =>
        BackendApis.requestKakaoSubscriptionPay(
          kakaoPayInfo.paymentMethodId,
          kakaoPayInfo.sid,
          orders,
        ),
      ({ approved_at }) => Boolean(approved_at),
    )
  );
}

/** A one-time payment may leave a registration behind, with which the next one needs no payment page. */
export function saveKakaoPayRegistration({
  sid,
  paymentMethodId = '',
  payment_method_type: kakayPayMethodType,
  card_info: cardInfo,
}: PaymentResult) {
  if (!sid) return;
  setUserKakaoPayInfo({
    paymentMethodId,
    sid,
    kakayPayMethodType,
    ...(kakayPayMethodType === 'CARD' && { cardInfo }),
  });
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
const withReportRetry =
  (onOutcome: OutcomeListener) =>
  async (outcome: Outcome<ServiceResponse<PaymentResult>>, payment: PagePayment) => {
    if (outcome !== 'not done') return onOutcome(outcome, payment, saveKakaoPayRegistration);
    const endTracking = pendingPagePayments.track(payment);
    const response = await ifSameSession(reportPagePayment(payment));
    endTracking(response !== undefined);
    if (response) onOutcome(response, payment, saveKakaoPayRegistration);
  };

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
  notify: withReportRetry(showLatePaymentOutcome),
});

/** Asks for what is open, and gives what still is once the backend has heard of the rest. */
export async function settlePagePayments(onOutcome: OutcomeListener): Promise<PendingPayment[]> {
  const reports: Promise<void>[] = [];
  const notifyOutcome = withReportRetry(onOutcome);
  await pendingPagePayments.settle((...args) => void reports.push(notifyOutcome(...args)));
  await Promise.all(reports);
  return pendingPagePayments.pending();
}

const submitPagePayment = async (payment: PagePayment) =>
  applyPaymentOutcome(
    await pendingPagePayments.request(payment, (saveRefusal) =>
      reportPagePayment(payment, saveRefusal),
    ),
    payment,
    saveKakaoPayRegistration,
  );

const createRecorder =
  (name: Recorder) =>
  (result: PageResult, orders: readonly Order[] = getOrdersToPay()): Promise<PaymentResponse> => {
    // A cart that costs nothing has been at no page.
    if (!Object.keys(result).length)
      return pay(
        (cart) => BackendApis[name](cart, result),
        hasProcessedOrders,
        saveKakaoPayRegistration,
      );
    return submitPagePayment({
      ...toPendingPayment(orders),
      recorder: name,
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

// A direct payment: reserved here, confirmed in KakaoPay's own application, approved with the token that it hands back.

const kakaoOrderId = () =>
  orderState.currentUserOrdersList
    .map(({ _id = '' }) => _id.slice(0, 3))
    .join('+')
    .slice(0, 60);

const updateKakaoPayParams = (
  params: Partial<typeof orderState.kakaoPaySubscriptionRequirementParams>,
) =>
  orderState.setKakaoPaySubscriptionRequirementParams({
    ...orderState.kakaoPaySubscriptionRequirementParams,
    ...params,
  });

export const setKakaoSinglePayAppScheme = (kakaoSinglePayAppScheme: string) =>
  updateKakaoPayParams({ kakaoSinglePayAppScheme });
export const setKakaoSinglePayRedirectUri = (kakaoSinglePayRedirectUri: string) =>
  updateKakaoPayParams({ kakaoSinglePayRedirectUri });

/** Reserves a payment of the cart. With an empty cart the buyer only registers KakaoPay. Nobody uses it yet. */
export async function prepareKakaoSinglePay() {
  UserStore.setIsBackgroundForNecessaryUtils(true);
  const cart = orderState.currentUserOrdersList;
  const reservation = cart.length
    ? await BackendApis.prepareKakaoSinglePay(
        kakaoOrderId(),
        buildOrderTitle(cart),
        1,
        getAmountToPay(cart),
        cart.reduce((sum, { taxFreeAmount = 0 }) => sum + taxFreeAmount, 0),
      )
    : await BackendApis.prepareKakaoSinglePay(
        'registerKakaoSubscriptionPay',
        '주미보 카카오페이 간편결제',
        1,
        0,
        0,
      );
  if (!reservation?.tid) return;
  setKakaoSinglePayRedirectUri(reservation.next_redirect_mobile_url);
  setKakaoSinglePayAppScheme(reservation.android_app_scheme);
  orderState.setTid(reservation.tid);
}

const approve = (tid: string | null) =>
  pay(
    (orders) =>
      BackendApis.approveKakaoSinglePay(
        tid,
        kakaoOrderId(),
        orderState.kakaoPaySubscriptionRequirementParams.kakaoPayPgToken,
        orders,
      ),
    hasProcessedOrders,
    saveKakaoPayRegistration,
  );

export const approveKakaoSinglePay = () => approve(orderState.tid);
/** Nobody uses it yet. */
export const approveKakaoSinglePayZeroAmount = () => approve(null);

/** KakaoPay has handed its token back: the payment can be approved. Nobody uses it yet. */
export async function setKakaoPayPgToken(kakaoPayPgToken: string) {
  updateKakaoPayParams({ kakaoPayPgToken });
  const response = await approveKakaoSinglePay();
  updateKakaoPayParams({
    kakaoPayPgToken: '',
    kakaoSinglePayAppScheme: '',
    kakaoSinglePayRedirectUri: '',
  });
  return response;
}
