import { BackendApis } from '../../net/BackendApis';
import type { Order, PaymentResult, Timestamp } from '../../net/records/Order';
import type { CardInfo } from '../../net/records/UserInfo';
import { UserStore } from '../UserStore';
import { setFirstConversionNudgeActiveStep } from '../user/userRecord';
import { pay } from './pay';
import type { PaymentResponse } from './paymentResponse';

type StoredCard = Pick<CardInfo, 'paymentMethodId' | 'bid'>;

/** Each gateway has its own code for success. Free orders have no code, because they skip the gateway. */
const isCharged = ({ data: gateway, PCD_PAY_RST, ordersListProcessed }: PaymentResult) => {
  const statusCode = gateway ? (gateway.ResultCode ?? gateway.status ?? '') : PCD_PAY_RST;
  return statusCode === undefined
    ? Boolean(ordersListProcessed)
    : ['3001', 'DONE', 'success'].includes(statusCode);
};

/** `purchaseGuards` has checked that there is a card. */
async function payByCard(
  request: (card: StoredCard, orders: readonly Order[]) => Promise<PaymentResponse>,
  onPaid?: () => void,
) {
  const card = UserStore.userInfo.representativeCardInfo;
  return card && pay((orders) => request(card, orders), isCharged, onPaid);
}

/** With this code, NicePay doesn't say whether the payment has succeeded. */
const isUndecided = (response: PaymentResponse) => response?.data?.data?.ResultCode === 'A225';

export const requestNicepayBillingPay = (paymentStartTime: Timestamp) =>
  payByCard(
    async ({ paymentMethodId, bid }, orders) => {
      const response = await BackendApis.requestNicepayBillingPay(
        paymentMethodId,
        bid,
        orders,
        paymentStartTime,
      );
      return isUndecided(response) ? undefined : response;
    },
    // Marks the first-purchase offer as used.
    () => setFirstConversionNudgeActiveStep(50),
  );

export const requestTosspayBillingPay = (paymentStartTime: Timestamp) =>
  payByCard(({ paymentMethodId, bid }, orders) =>
    BackendApis.requestTosspayBillingPay(paymentMethodId, bid, orders, paymentStartTime),
  );

export const requestPaypleBillingPay = () =>
  payByCard(({ paymentMethodId, bid }, orders) =>
    BackendApis.requestPaypleBillingPay(paymentMethodId, bid, orders),
  );
