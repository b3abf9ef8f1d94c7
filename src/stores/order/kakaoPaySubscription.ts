import { BackendApis } from '../../net/BackendApis';
import type { PaymentResult } from '../../net/records/Order';
import { UserStore } from '../UserStore';
import { setUserKakaoPayInfo } from '../user/userRecord';
import { pay } from './pay';

/** Pays with the registered KakaoPay account, without a payment page. */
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

/** Saves the KakaoPay account, so that the next payment can skip the payment page. */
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
