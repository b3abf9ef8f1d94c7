import { BackendApis } from '../../net/BackendApis';
import type { Order, PaymentResult, Timestamp } from '../../net/records/Order';
import type { CardInfo } from '../../net/records/UserInfo';
import { UserStore } from '../UserStore';
import { setFirstConversionNudgeActiveStep } from '../user/userRecord';
import { orderState } from './orderState';
import { getOrdersToPay, type PaymentResponse, pay } from './pay';

type StoredCard = Pick<CardInfo, 'paymentMethodId' | 'bid'>;

/** The word of each gateway for yes. An order that costs nothing has been at none. */
const isCharged = ({ data: gateway, PCD_PAY_RST, ordersListProcessed }: PaymentResult) => {
  const statusCode = gateway ? (gateway.ResultCode ?? gateway.status ?? '') : PCD_PAY_RST;
  return statusCode === undefined
    ? Boolean(ordersListProcessed)
    : ['3001', 'DONE', 'success'].includes(statusCode);
};

/** Pays with the representative card. Without one there is nothing to send. */
async function payByCard(
  request: (card: StoredCard, orders: readonly Order[]) => Promise<PaymentResponse>,
  onPaid?: () => void,
) {
  const card = UserStore.userInfo.representativeCardInfo;
  return card && pay((orders) => request(card, orders), isCharged, onPaid);
}

/** NicePay says neither yes nor no. */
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
    // Past 45 there is no first purchase any more.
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
