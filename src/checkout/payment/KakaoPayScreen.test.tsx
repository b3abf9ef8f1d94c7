import { act, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { getScreenNames, renderMainStack } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { answerDialog } from '../../platform/pressInTest';
import { AuthStore } from '../../stores/AuthStore';
import { OrderStore } from '../../stores/OrderStore';
import { pendingPagePayments } from '../../stores/order/kakaoPayPage';
import { pendingPaymentPageVisits } from '../../stores/order/pendingPaymentPageVisits';
import { UserStore } from '../../stores/UserStore';
import { KakaoPayScreen } from './KakaoPayScreen';

const alertSpy = jest.spyOn(Alert, 'alert').mockImplementation(() => {});

const createOrder = (_id: string) =>
  ({ _id, itemInfo: { itemId: 'apple', itemTitle: '꿀사과' } }) as Order;
const record = jest.spyOn(BackendApis, 'recordKakaoSinglePayResultFromNicepay');
const confirm = jest.spyOn(BackendApis, 'confirmPayableOrders');
beforeEach(() => confirm.mockResolvedValue({ status: 200, data: false }));
const titles = () => alertSpy.mock.calls.map(([title]) => title);

/** Opens KakaoPay's page, and simulates the redirect with the result. */
async function payAtPage(order: Order, ...screensAbove: { name: string }[]) {
  alertSpy.mockClear();
  AuthStore.setToken('session');
  UserStore.changeUserInfo({ needsLogin: false });
  jest.spyOn(BackendApis, 'requestNicepayKakaopay').mockResolvedValue('https://pay/page');
  const params = { options: { name: '꿀사과' }, orders: [order] };
  renderMainStack(
    {
      Home: null,
      ProductDetailScreen: null,
      OrderMain: null,
      KakaoPayScreen,
      EndOrderScreen: null,
    },
    [{ name: 'Home' }, { name: 'OrderMain' }, { name: 'KakaoPayScreen', params }, ...screensAbove],
  );
  await act(async () => {});
  const page = screen.UNSAFE_getByType('WebView' as never).props;
  await act(async () =>
    page.onShouldStartLoadWithRequest({ url: 'https://shop/payment/result?tid=1' }),
  );
}

test.each([
  [
    'is no longer pending if the backend refuses it with a reason',
    { msg: '상품 가격이 바뀌었어요.' },
    false,
  ],
  ['stays pending if the backend refuses it without a reason', undefined, true],
])('a payment %s', async (_label, data, isInDoubt) => {
  record.mockResolvedValue({ status: 400, data });
  await payAtPage(createOrder(_label));
  await answerDialog('확인');
  expect(getScreenNames()).toEqual(['Home', 'OrderMain']);
  const visits = await pendingPaymentPageVisits.pending();
  expect(visits.some(({ orderIds: [id] }) => id === _label)).toBe(isInDoubt);
});

test('after a lost response, shows the outcome of the payment only once', async () => {
  record.mockResolvedValue(undefined);
  const order = createOrder('order');
  await payAtPage(order);
  expect(titles()).toEqual(['결제 결과를 확인하지 못했어요']);

  // From now on, the backend confirms the payment.
  confirm.mockResolvedValue({ status: 200, data: true });
  const paidOrder = { ...order, selectedOption: {}, status: 'pre-shipping' as const };
  jest.spyOn(BackendApis, 'getUserOrders').mockResolvedValue({ status: 200, data: [paidOrder] });
  await act(() => pendingPagePayments.settle());
  await answerDialog('결제 결과 확인');
  await answerDialog('확인');
  expect(titles()).toEqual(['결제 결과를 확인하지 못했어요', '결제가 완료되었어요']);
  expect(getScreenNames()).toEqual(['Home', 'OrderMain']);
});

test('a product page that a deep link has opened stays open after a successful payment', async () => {
  const order = { ...createOrder('paid'), status: 'pre-shipping' as const };
  record.mockResolvedValue({ status: 200, data: { ordersListProcessed: [order] } });
  OrderStore.setCurrentUserOrdersList([createOrder('linked')]);
  await payAtPage(order, { name: 'ProductDetailScreen' });
  await waitFor(() =>
    expect(getScreenNames()).toEqual(['Home', 'ProductDetailScreen', 'EndOrderScreen']),
  );
  expect(OrderStore.currentUserOrdersList.map(({ _id }) => _id)).toEqual(['linked']);
});
