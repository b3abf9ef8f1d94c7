import { BackendApis } from '../../net/BackendApis';
import type { Order, PaymentResult } from '../../net/records/Order';
import { setUserKakaoPayInfo } from '../user/userRecord';
import { userState } from '../user/userState';
import { amountToPay } from './amountToPay';
import { orderState } from './orderState';
import { orderTitle } from './orderTitle';
import { doubtfulOrdersOf, isPaid, ordersToPay, type PaymentAnswer, pay, settle } from './pay';

/** Without KakaoPay's approval nothing is paid, whatever orders come along. */
const onlyApproved = (answer: PaymentAnswer): PaymentAnswer =>
  answer?.data && !answer.data.approved_at
    ? { ...answer, data: { ...answer.data, ordersListProcessed: undefined } }
    : answer;

/** Pays with KakaoPay as the buyer has registered it. */
export async function requestKakaoSubscriptionPay() {
  const { kakaoPayInfo } = userState.userInfo;
  return (
    kakaoPayInfo &&
    pay({
      send: async (orders) =>
        onlyApproved(
          await BackendApis.requestKakaoSubscriptionPay(
            kakaoPayInfo.paymentMethodId,
            kakaoPayInfo.sid,
            orders,
          ),
        ),
    })
  );
}

/** A one-time payment may leave a registration behind, with which the next one needs no payment page. */
function keepRegistration({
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

/** What the buyer has paid at a payment page and the backend doesn't know of yet. */
let unrecorded: { orders: readonly Order[]; record: () => Promise<PaymentAnswer> } | undefined;

export const isUnrecorded = ({ _id }: Order) =>
  Boolean(unrecorded?.orders.some((order) => order._id === _id));

/** Sends that again. Gives nothing when there is none, or still no answer. */
export async function recordKakaoPayAgain(): Promise<PaymentAnswer> {
  const answer = await unrecorded?.record();
  if (answer) unrecorded = undefined;
  return answer;
}

type Recorder = 'recordKakaoSinglePayResultFromImp' | 'recordKakaoSinglePayResultFromNicepay';

const recorder =
  (name: Recorder) => (kakaoPayResult: Parameters<(typeof BackendApis)[Recorder]>[1]) => {
    const orders = ordersToPay();
    const send = () => BackendApis[name](orders, kakaoPayResult);
    const payment = {
      send: async () => (await send()) ?? send(),
      isCharged: true,
      onPaid: keepRegistration,
    };
    unrecorded = { orders, record: () => pay(payment, orders) };
    return recordKakaoPayAgain();
  };

export const recordKakaoSinglePayResultFromImp = recorder('recordKakaoSinglePayResultFromImp');
export const recordKakaoSinglePayResultFromNicepay = recorder(
  'recordKakaoSinglePayResultFromNicepay',
);

/**
 * Whether the cart is paid already, also by a payment whose answer got lost. Nothing while the buyer has paid for one of
 * these products, or may have, and the backend can't be reached: then they must not pay anew.
 */
export async function isCartPaid(): Promise<boolean | undefined> {
  const cart = orderState.currentUserOrdersList;
  const isSameProduct = unrecorded?.orders.some(({ itemInfo }) =>
    cart.some((entry) => entry.itemInfo.itemId === itemInfo.itemId),
  );
  const recorded = await recordKakaoPayAgain();
  if (isSameProduct && (!recorded || isPaid(recorded))) return recorded && true;
  const doubtful = doubtfulOrdersOf(cart);
  const ids = [...cart, ...doubtful].map(({ _id }) => _id!);
  const answer = await BackendApis.confirmPayableOrders([...new Set(ids)]);
  if (answer?.status !== 200) return doubtful.length ? undefined : false;
  settle(doubtful);
  return Boolean(answer.data);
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

/** Reserves a payment of the cart. With an empty cart the buyer only registers KakaoPay. */
export async function prepareKakaoSinglePay() {
  userState.setIsBackgroundForNecessaryUtils(true);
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
  pay({
    send: (orders) =>
      BackendApis.approveKakaoSinglePay(
        tid,
        kakaoOrderId(),
        orderState.kakaoPaySubscriptionRequirementParams.kakaoPayPgToken,
        orders,
      ),
    onPaid: keepRegistration,
  });

export const approveKakaoSinglePay = () => approve(orderState.tid);
export const approveKakaoSinglePayZeroAmount = () => approve(null);

/** KakaoPay has handed its token back: the payment can be approved. */
export async function setKakaoPayPgToken(kakaoPayPgToken: string) {
  change({ kakaoPayPgToken });
  const answer = await approveKakaoSinglePay();
  change({ kakaoPayPgToken: '', kakaoSinglePayAppScheme: '', kakaoSinglePayRedirectUri: '' });
  return answer;
}
