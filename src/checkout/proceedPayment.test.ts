/*
 * Runs `proceedPayment` against spied backend calls in two situations. The first test records when
 * requests begin and end, to prove that KakaoPay's page opens last and that the page and both
 * requests carry matching data. The second lets NicePay decline a card, and checks what the user
 * reads and what goes into the error log.
 */
import { BackendApis } from '../net/BackendApis';
import type { Order, PaymentResult } from '../net/records/Order';
import type { CardInfo } from '../net/records/UserInfo';
import { AuthStore } from '../stores/AuthStore';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import type { PurchaseAlert, PurchaseFlow } from './PurchaseFlow';
import { proceedPayment } from './proceedPayment';

const cartItem = (_id: string, totalPrice: number) =>
  ({ _id, itemInfo: { itemTitle: _id }, totalPrice, shippingFee: 0 }) as Order;

test("opens KakaoPay's page only after the backend has stored and validated the orders", async () => {
  AuthStore.setToken('session');
  UserStore.changeUserInfo({ needsLogin: false });
  OrderStore.setPaymentMethodType('kakao-pay');
  OrderStore.setCurrentUserOrdersList([cartItem('first', 9000), cartItem('second', 4000)]);
  const steps: string[] = [];
  // Records the beginning and the end of a request with a pause of 5 ms between them. If
  // `proceedPayment` forgot to await the upload, 'check begins' would come before 'upload ends'
  // and the comparison of the steps would fail.
  const answerLate =
    (step: string, response: unknown): (() => Promise<never>) =>
    async () => {
      steps.push(`${step} begins`);
      await new Promise((resolve) => setTimeout(resolve, 5));
      steps.push(`${step} ends`);
      return response as never;
    };
  const upload = jest
    .spyOn(BackendApis, 'updateOrdersOptionsInfo')
    .mockImplementation(answerLate('upload', { status: 200 }));
  const validate = jest
    .spyOn(BackendApis, 'validateOrder')
    .mockImplementation(answerLate('check', { success: true }));
  // Notes the moment at which the page opens, in the same list as the requests.
  const navigate = jest.fn(() => void steps.push('page'));
  await proceedPayment({
    discount: 500,
    navigation: { navigate },
    setIsLoading: () => {},
  } as unknown as PurchaseFlow);

  expect(steps).toEqual(['upload begins', 'upload ends', 'check begins', 'check ends', 'page']);
  const [[, { options }]] = navigate.mock.calls as unknown as [[string, { options: object }]];
  // 9000 + 4000 = 13,000: the discount of 500 isn't subtracted from the amount, but travels in
  // `externalPaymentInfo`.
  expect(options).toMatchObject({ amount: 13_000, name: expect.stringContaining('first') });
  // The page's `merchant_uid` must equal the `orderIndicator` of both orders, since this shared
  // value links the payment to them.
  const orderIndicator = (options as { merchant_uid: string }).merchant_uid;
  const externalPaymentInfo = { payment: 'kakao-pay', discount: 500 };
  // The orders must be the same in both requests; otherwise the backend would validate something
  // other than what it has stored.
  for (const request of [upload, validate])
    expect(request.mock.lastCall![0]).toMatchObject([
      { _id: 'first', orderIndicator, externalPaymentInfo },
      { _id: 'second', orderIndicator, externalPaymentInfo },
    ]);
});

test('logs the reason for a declined card without card data', async () => {
  AuthStore.setToken('session');
  UserStore.changeUserInfo({
    needsLogin: false,
    representativeCardInfo: { paymentMethodId: 'card', bid: 'billing key' } as CardInfo,
  });
  OrderStore.setPaymentMethodType('nice-pay');
  OrderStore.setCurrentUserOrdersList([cartItem('first', 9000)]);
  // The decline arrives with status 200, so it can be recognised only by the code inside. The card
  // digits occur at two depths, to catch a log that strips just one of them.
  jest.spyOn(BackendApis, 'requestNicepayBillingPay').mockResolvedValue({
    status: 200,
    data: { data: { ResultCode: '1146', CardNo: '4242' }, card_info: '4242' } as PaymentResult,
  });
  const log = jest.spyOn(BackendApis, 'registerUserErrorLog');
  // The alert is an array whose second element is the message.
  const [, text] = (await proceedPayment({
    startedAt: new Date(),
  } as PurchaseFlow)) as PurchaseAlert;
  expect(text).toContain('잔액이 부족합니다');
  expect(log.mock.lastCall![0].errorResult).toMatchObject({ data: { ResultCode: '1146' } });
  // Searches the entire logged call as text, so that the digits are found under any key and at any
  // depth.
  expect(JSON.stringify(log.mock.lastCall)).not.toContain('4242');
});
