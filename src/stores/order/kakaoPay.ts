import { BackendApis } from '../../net/BackendApis';
import { createChange, type Outcome } from '../../net/lostAnswers';
import type { Order, PaymentResult } from '../../net/records/Order';
import type { Answer } from '../../net/service';
import { forThisSession } from '../forThisSession';
import { UserStore } from '../UserStore';
import { setUserKakaoPayInfo } from '../user/userRecord';
import { amountToPay } from './amountToPay';
import { orderState } from './orderState';
import { orderTitle } from './orderTitle';
import {
  askForOrders,
  byOrders,
  judged,
  noteOutcome,
  type OpenPayment,
  openPaymentOf,
  ordersToPay,
  type PaymentAnswer,
  pay,
  reasonOf,
  tellOutcome,
  unlessPaid,
  wordOnOrders,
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
export function keepRegistration({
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
interface PagePayment extends OpenPayment {
  recorder: Recorder;
  result: PageResult;
  orders: Order[];
  addressId?: string;
}

/** The address and the coupons are the buyer's own, and don't lie about on the device. */
const withoutOwnData = (orders: readonly Order[]) =>
  orders.map(({ addressInfo, couponsInfo, ...order }) => order as Order);

function withOwnData({ orders, addressId }: PagePayment): Order[] {
  const { couponsInfo, userInfo } = UserStore;
  const addressInfo = [userInfo.defaultAddressInfo, ...(userInfo.addressesInfo ?? [])].find(
    (address) => address?.addressId === addressId,
  );
  return orders.map((order) => ({ ...order, addressInfo, couponsInfo }));
}

async function tellBackend(
  payment: PagePayment,
  keepRefusal: Parameters<typeof unlessPaid>[2] = () => undefined,
): Promise<PaymentAnswer> {
  const answer = await BackendApis[payment.recorder](withOwnData(payment), payment.result);
  // The money is gone, also if nobody has listened. Whose session is over tells it in the next one.
  return unlessPaid(judged(wordOnOrders(answer), byOrders), payment, (refusal) =>
    keepRefusal(reasonOf(refusal)),
  );
}

type Listener = typeof tellOutcome;

/**
 * KakaoPay has the money, so "not done" says no more than that the backend hasn't heard of it. By then nobody is at work on
 * the first telling, and the second can't meet it.
 */
const tellAgain =
  (listen: Listener) => async (outcome: Outcome<Answer<PaymentResult>>, payment: PagePayment) => {
    if (outcome !== 'not done') return listen(outcome, payment, keepRegistration);
    const end = pagePayments.begin(payment);
    const answer = await forThisSession(tellBackend(payment));
    end(answer !== undefined);
    if (answer) listen(answer, payment, keepRegistration);
  };

/**
 * What was paid at a page. A backend that hears of it twice may refuse what it has recorded, and the buyer would read that
 * they haven't paid: it is first asked how the orders stand.
 */
export const pagePayments = createChange<PagePayment, Answer<PaymentResult>>({
  name: 'pagePayment',
  ask: askForOrders,
  tell: tellAgain(tellOutcome),
});

/** Asks for what is open, and gives what still is once the backend has heard of the rest. */
export async function settlePagePayments(listen: Listener): Promise<OpenPayment[]> {
  const tellings: Promise<void>[] = [];
  const tell = tellAgain(listen);
  await pagePayments.settle((...told) => void tellings.push(tell(...told)));
  await Promise.all(tellings);
  return pagePayments.open();
}

const record = async (payment: PagePayment) =>
  noteOutcome(
    await pagePayments.request(payment, (keepRefusal) => tellBackend(payment, keepRefusal)),
    payment,
    keepRegistration,
  );

const recorder =
  (name: Recorder) =>
  (result: PageResult, orders: readonly Order[] = ordersToPay()): Promise<PaymentAnswer> => {
    // A cart that costs nothing has been at no page.
    if (!Object.keys(result).length)
      return pay((cart) => BackendApis[name](cart, result), byOrders, keepRegistration);
    return record({
      ...openPaymentOf(orders),
      recorder: name,
      result,
      orders: withoutOwnData(orders),
      addressId: orders[0]?.addressInfo?.addressId,
    });
  };

export const recordKakaoSinglePayResultFromImp = recorder('recordKakaoSinglePayResultFromImp');
export const recordKakaoSinglePayResultFromNicepay = recorder(
  'recordKakaoSinglePayResultFromNicepay',
);

/** Asks how the latest payment at a page stands, if that isn't known yet. */
export async function recordKakaoPayAgain(): Promise<PaymentAnswer> {
  const latest = (await pagePayments.open()).at(-1);
  return latest && record(latest);
}

// A direct payment: reserved here, confirmed in KakaoPay's own application, approved with the token that it hands back.

const kakaoOrderId = () =>
  orderState.currentUserOrdersList
    .map(({ _id = '' }) => _id.slice(0, 3))
    .join('+')
    .slice(0, 60);

const change = (params: Partial<typeof orderState.kakaoPaySubscriptionRequirementParams>) =>
  orderState.setKakaoPaySubscriptionRequirementParams({
    ...orderState.kakaoPaySubscriptionRequirementParams,
    ...params,
  });

export const setKakaoSinglePayAppScheme = (kakaoSinglePayAppScheme: string) =>
  change({ kakaoSinglePayAppScheme });
export const setKakaoSinglePayRedirectUri = (kakaoSinglePayRedirectUri: string) =>
  change({ kakaoSinglePayRedirectUri });

/** Reserves a payment of the cart. With an empty cart the buyer only registers KakaoPay. Nobody uses it yet. */
export async function prepareKakaoSinglePay() {
  UserStore.setIsBackgroundForNecessaryUtils(true);
  const cart = orderState.currentUserOrdersList;
  const reservation = cart.length
    ? await BackendApis.prepareKakaoSinglePay(
        kakaoOrderId(),
        orderTitle(cart),
        1,
        amountToPay(cart),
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
    byOrders,
    keepRegistration,
  );

export const approveKakaoSinglePay = () => approve(orderState.tid);
/** Nobody uses it yet. */
export const approveKakaoSinglePayZeroAmount = () => approve(null);

/** KakaoPay has handed its token back: the payment can be approved. Nobody uses it yet. */
export async function setKakaoPayPgToken(kakaoPayPgToken: string) {
  change({ kakaoPayPgToken });
  const answer = await approveKakaoSinglePay();
  change({ kakaoPayPgToken: '', kakaoSinglePayAppScheme: '', kakaoSinglePayRedirectUri: '' });
  return answer;
}
