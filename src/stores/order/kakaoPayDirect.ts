import { BackendApis } from '../../net/BackendApis';
import { UserStore } from '../UserStore';
import { buildOrderTitle } from './buildOrderTitle';
import { getAmountToPay } from './getAmountToPay';
import { saveKakaoPayRegistration } from './kakaoPaySubscription';
import { orderState } from './orderState';
import { pay } from './pay';
import { hasProcessedOrders } from './paymentResponse';

// Payment in the KakaoPay app. Unused so far, but kept on purpose (see CONTRIBUTING.md).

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

/** Prepares a payment. If the cart is empty, prepares only the registration of the user's KakaoPay account. */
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
export const approveKakaoSinglePayZeroAmount = () => approve(null);

/** Approves the payment with the token that KakaoPay has returned. */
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
