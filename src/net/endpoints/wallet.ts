import type { IdempotencyKey } from '../idempotencyKeys';
import type { Order, PaymentResult } from '../records/Order';
import type { AddressInfo, CardInfo, PaymentMethodType } from '../records/UserInfo';
import { createServiceClient, dataOf } from '../service';

const { post, remove } = createServiceClient('backendUrl');

export interface NicePayCard {
  /** "F100" if the card was registered. */
  ResultCode: string;
  ResultMsg?: string;
  BID?: string;
  CardCode?: string;
  CardName?: string;
  cardFirstNumbers?: string;
  cardLastNumbers?: string;
  paymentMethodId?: string;
}

export interface TossCard {
  /** `authenticatedAt` is missing if the card was not registered. */
  authenticatedAt?: string;
  billingKey?: string;
  cardCompany?: string;
  cardFirstNumbers?: string;
  cardLastNumbers?: string;
  paymentMethodId?: string;
}

type PaypleCard = Pick<
  CardInfo,
  'paymentMethodId' | 'cardFirstNumbers' | 'cardLastNumbers' | 'cardName'
>;

export interface KakaoPayReservation {
  tid: string;
  next_redirect_mobile_url: string;
  android_app_scheme: string;
}

export interface PaymentFailure {
  errorType: string;
  errorCause: 'server' | 'payple';
  /** Must not contain card data. */
  errorResult: unknown;
}

export const wallet = {
  registerUserAddress: (addressInfo: AddressInfo, id: IdempotencyKey) =>
    post('/users/addresses', { addressInfo }, id),
  registerUserDefaultAddress: (addressInfo: AddressInfo | Record<string, never>) =>
    post('/users/addresses/default', { addressInfo }),
  deleteUserAddress: (addressId: string) => remove('/users/addresses', { addressId }),

  registerDefaultPaymentMethod: (paymentMethodType: PaymentMethodType) =>
    post('/users/pay-methods/default', { paymentMethodType }),
  registerRepresentativeCardInfoForMultiplePGs: (
    cardId: string,
    bid: string,
    cardCode: string | null | undefined,
    cardFirstNumbers: string,
    cardLastNumbers: string,
    cardName: string,
    pgCompany: PaymentMethodType | undefined,
  ) =>
    post('/users/pay-methods/cards/representative', {
      cardId,
      bid,
      cardCode,
      cardFirstNumbers,
      cardLastNumbers,
      cardName,
      pgCompany,
    }),
  registerNicePayBilling: (
    orderId: string,
    cardNumber: string,
    expYear: string,
    expMonth: string,
    idNumber: string,
    cardPassword: string,
  ) =>
    dataOf(
      post<NicePayCard>('/users/pay-methods/nicepay', {
        orderId,
        cardNumber,
        expYear,
        expMonth,
        idNumber,
        cardPassword,
      }),
    ),
  /** Deletes a card of any gateway, not only of NicePay. */
  deleteNicePayCard: (cardId: string) => dataOf(remove('/users/pay-methods/nicepay', { cardId })),
  registerTossPayBilling: (
    cardNumber: string,
    expYear: string,
    expMonth: string,
    idNumber: string,
    cardPassword: string,
  ) =>
    dataOf(
      post<TossCard>('/users/pay-methods/tosspay', {
        cardNumber,
        expYear,
        expMonth,
        idNumber,
        cardPassword,
      }),
    ),
  registerPaypleBilling: (pid: string, cardNumber: string, cardName: string) =>
    post.idempotent<PaypleCard>('/users/pay-methods/payple', { pid, cardNumber, cardName }),

  prepareKakaoSinglePay: (
    orderId: string,
    itemName: string,
    quantity: number,
    totalAmount: number,
    taxFreeAmount: number,
  ) =>
    dataOf(
      post<KakaoPayReservation>('/users/pay-methods/kakao/preparation', {
        orderId,
        itemName,
        quantity,
        totalAmount,
        taxFreeAmount,
      }),
    ),
  approveKakaoSinglePay: (
    tid: string | null,
    kakaoOrderId: string,
    pgToken: string,
    ordersList: readonly Order[],
  ) =>
    post<PaymentResult>('/users/pay-methods/kakao/approval', {
      tid,
      kakaoOrderId,
      pgToken,
      ordersList,
    }),

  registerUserErrorLog: (log: PaymentFailure) => post('/users/error-logs', { log }),
};
