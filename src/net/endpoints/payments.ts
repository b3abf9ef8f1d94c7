/*
 * Covers an order's way through payment: registering and validating it, checking that it can still
 * be paid, then charging it or recording the result of a gateway's payment page. Charging requests
 * share one long-lived timeout setting. `updateOrdersOptionsInfo` is the only function wrapped in
 * `retryOnce`; it charges nothing. Its helper `uploadOrders` gives `undefined` for a failed
 * request or a status from 500 up, and `true` otherwise: 503 asks for another attempt, 404 does
 * not. So `true` means that repeating is pointless, not that the backend accepted the orders.
 */
import { AppConfig } from '../../config/AppConfig';
import { retryOnce } from '../idempotencyKeys';
import type { Order, PaymentResult, SelectedCouponInfo, Timestamp } from '../records/Order';
import type { CouponInfo } from '../records/UserCoupon';
import { createServiceClient, dataOf, jsonHeader, noCache, type ServiceResponse } from '../service';
import { timeouts } from '../timeouts';

const { postQuery, get, post, send, withOptionalBody } = createServiceClient('backendUrl');
/**
 * Shared by both billing clients, so a change here applies to direct charges and to recorded
 * gateway results alike.
 */
const paymentTimeout = { timeoutMs: timeouts.payment };
const billing = createServiceClient('backendUrl', paymentTimeout);
/** The result of a payment must not come from an HTTP cache. */
export const uncachedBillingClient = createServiceClient('backendUrl', {
  ...noCache,
  ...paymentTimeout,
});

/** The result from a gateway's payment page. Empty for free orders. */
export type KakaoPayResult = Record<string, string | number | undefined>;

/**
 * The empty record stands for "no coupon", so test for a member instead of testing the object,
 * which is truthy either way.
 */
export type Coupon = SelectedCouponInfo | Record<string, never>;

/** Not an interface, because TypeScript accepts no interface as a `Query`. */
export type OneTimePayment = {
  pg: string;
  merchant_uid: string;
  name: string;
  amount: number;
  buyer_name: string;
  buyer_tel: string;
  custom_data: string;
  app_scheme: string;
  oids: readonly string[];
};

/**
 * Only `orderId` is certain. A missing `teamCompleted` is falsy, so it reads the same as a team
 * that is not complete.
 */
export interface TeamDealState {
  orderId: string;
  teamCompleted?: boolean;
  deletedAt?: string;
}

/** Returns `undefined` if the orders have to be sent again. */
const uploadOrders = (body: object) =>
  send('PUT', '/orders/options-info/multiple', body).then(
    ({ status }) => status < 500 || undefined,
    () => undefined,
  );

/** Never automatically repeat a request that charges the user. */
export const payments = {
  // Returns the backend's version of the orders in `data`.
  registerOrders: (newOrdersList: readonly Order[]) =>
    post<Order[]>('/orders/multiple', {
      newOrdersList,
      codePushVersion: AppConfig.codePushVersion,
    }),
  /** Sends the orders before a KakaoPay payment, so that the backend can record the payment even if the app closes. */
  updateOrdersOptionsInfo: (updatedOrdersList: readonly Order[]) =>
    retryOnce(() => uploadOrders({ updatedOrdersList })),
  // The type allows `undefined` among the ids, so callers can map over orders that have no id yet
  // without filtering first.
  setOrdersUserId: (originalUserId: string, orderIds: readonly (string | undefined)[]) =>
    withOptionalBody.put('/orders/users', { originalUserId, orderIds }),

  // The verdict is in `success` and `msg`, beside the status and not inside `data`. A promise that
  // resolves does not mean the orders are valid, so check `success` before starting a payment.
  validateOrder: (ordersList: readonly Order[]) =>
    post<never, ServiceResponse & { success?: boolean; msg?: string }>('/orders/validate-order', {
      ordersList,
    }),
  /** `data` is truthy if any of the orders is already paid. */
  confirmPayableOrders: (orderIds: readonly string[]) =>
    postQuery('/orders/pre-payed-orders/confirmations/new', { orderIds }),
  // Each entry pairs an order with its team deal, and the states carry an `orderId`. Match them by
  // that id and not by their position in the list.
  checkTeamDeals: (teamDealsInfo: readonly { orderId: string; teamDealId: string }[]) =>
    postQuery<TeamDealState[]>('/orders/team-deals/info-request', { teamDealsInfo }),
  checkOrdersBeforLeavingService: (itemId: string, phoneNumber: string) =>
    get<object[]>('/orders/viral-items', { itemId, phoneNumber }),
  checkLotteryOrdersBeforLeavingService: (itemId: string, phoneNumber: string) =>
    get<object[]>('/orders/lottery-items', { itemId, phoneNumber }),
  getZeroWonStoreTeamInfo: () =>
    get<{ isReceived: boolean }>('/viralEngines/zero-won-store/team-info'),
  getOrderPolicy: (sellerId: string) =>
    dataOf(get<{ sellerName: string; html: string }>('/orders/policy', { sellerId })),
  getCouponInfo: (couponId: string) =>
    get<{ expiresAt: string; couponInfo: CouponInfo & { endAt?: string } }>('/orders/coupon-info', {
      couponId,
    }),

  // Charges a stored payment method directly, without a payment page. If the response is lost, the
  // charge may still have happened, so a timeout must not be treated as a failed payment.
  requestKakaoSubscriptionPay: (
    paymentMethodId: string,
    sid: string,
    ordersList: readonly Order[],
  ) =>
    billing.post<PaymentResult>('/orders/kakaopay-requests', { paymentMethodId, sid, ordersList }),
  // Used after the payment page has closed: it sends the gateway's result together with the
  // orders. The function below does the same for a payment made through Nicepay. Both take the
  // same types, so choosing the wrong one compiles.
  recordKakaoSinglePayResultFromImp: (
    updatedOrdersList: readonly Order[],
    kakaoPayResult: KakaoPayResult,
  ) =>
    uncachedBillingClient.post<PaymentResult>('/orders/imp/kakao', {
      updatedOrdersList,
      kakaoPayResult,
    }),
  recordKakaoSinglePayResultFromNicepay: (
    updatedOrdersList: readonly Order[],
    kakaoPayResult: KakaoPayResult,
  ) =>
    uncachedBillingClient.post<PaymentResult>('/orders/nicepay/kakao', {
      updatedOrdersList,
      kakaoPayResult,
    }),
  /** Returns the URL of the payment page. */
  requestNicepayKakaopay: (payment: OneTimePayment) =>
    dataOf(
      createServiceClient('backendUrl', jsonHeader).get<string>(
        '/orders/nicepay-kakaopay',
        payment,
      ),
    ),
  // `paymentStartTime` comes from the caller, so it can mark the moment the payment began and not
  // the moment this request is built.
  requestNicepayBillingPay: (
    paymentMethodId: string,
    bid: string,
    ordersList: readonly Order[],
    paymentStartTime: Timestamp,
  ) =>
    billing.post<PaymentResult>('/orders/nicepay-requests', {
      paymentMethodId,
      bid,
      ordersList,
      paymentStartTime,
    }),
  requestTosspayBillingPay: (
    paymentMethodId: string,
    bid: string,
    ordersList: readonly Order[],
    paymentStartTime: Timestamp,
  ) =>
    billing.post<PaymentResult>('/orders/tosspay-requests', {
      paymentMethodId,
      bid,
      ordersList,
      paymentStartTime,
    }),
  // Takes no start time, unlike the Nicepay and Tosspay functions, and names its stored identifier
  // `pid` where those use `bid`. All of these are plain strings, so the compiler does not notice a
  // swap with `paymentMethodId`.
  requestPaypleBillingPay: (paymentMethodId: string, pid: string, ordersList: readonly Order[]) =>
    billing.post<PaymentResult>('/orders/payple/billing', { paymentMethodId, pid, ordersList }),
};
