/*
 * Drives the KakaoPay screen inside a navigation stack with spied backend requests, and checks
 * which dialogs appear, which screens remain and whether a payment stays pending. `openPage`
 * renders the stack and returns the props of the web view. The tests then play the part of the
 * page by calling these props, for example with the address of a payment result. Several tests
 * also start a background check of pending payments at a chosen moment, to prove that the screen
 * and the check don't both show the outcome. The stores and the pending visits are shared module
 * state, so `openPage` sets the session again for each render.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { getScreenNames, renderMainStack } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { pause } from '../../platform/pause';
import { answerDialog } from '../../platform/pressInTest';
import { AuthStore } from '../../stores/AuthStore';
import { OrderStore } from '../../stores/OrderStore';
import { pendingPagePayments } from '../../stores/order/kakaoPayPage';
import {
  beginPaymentPageVisit,
  pendingPaymentPageVisits,
} from '../../stores/order/pendingPaymentPageVisits';
import { UserStore } from '../../stores/UserStore';
import { KakaoPayScreen } from './KakaoPayScreen';

/**
 * The empty implementation keeps the native dialog closed, while the spy records the calls that
 * `titles` reads.
 */
const alertSpy = jest.spyOn(Alert, 'alert').mockImplementation(() => {});

const createOrder = (_id: string) =>
  ({ _id, itemInfo: { itemId: 'apple', itemTitle: '꿀사과' } }) as Order;
const record = jest.spyOn(BackendApis, 'recordKakaoSinglePayResultFromNicepay');
const confirm = jest.spyOn(BackendApis, 'confirmPayableOrders');
// Until a test calls `confirmPayment`, the backend answers that the payment isn't confirmed.
beforeEach(() => confirm.mockResolvedValue({ status: 200, data: false }));
const titles = () => alertSpy.mock.calls.map(([title]) => title);

/** Returns the props of KakaoPay's page. */
async function openPage(order: Order, ...screensAbove: { name: string }[]) {
  // Titles from an earlier test would otherwise count in the `titles()` assertions of this one.
  alertSpy.mockClear();
  AuthStore.setToken('session');
  UserStore.changeUserInfo({ needsLogin: false });
  // The address starts with `http`, so the screen opens it in a web view. With another value it
  // would fall back to Iamport's gateway page.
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
  // Lets the promise with the page address resolve, because the screen renders only a loading
  // indicator before that.
  await act(async () => {});
  return screen.UNSAFE_getByType('WebView' as never).props;
}
type Page = Awaited<ReturnType<typeof openPage>>;

/**
 * The address has to start with `http` and contain `payment/result`. The screen then cancels the
 * load and sends the parsed parameters, here `tid` = 1, to the backend.
 */
const redirectWithResult = (page: Page) =>
  act(async () => page.onShouldStartLoadWithRequest({ url: 'https://shop/payment/result?tid=1' }));

const payAtPage = async (...args: Parameters<typeof openPage>) =>
  redirectWithResult(await openPage(...args));

// The label doubles as the order id, so that the two cases can't find each other's visit in the
// shared list. With a `msg`, the screen ends the visit as handled. Without one, it ends the visit
// as unhandled when it closes, so the visit stays pending.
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

/** From now on, the backend confirms the payment. */
function confirmPayment(order: Order) {
  const paidOrder = { ...order, selectedOption: {}, status: 'pre-shipping' as const };
  // Answers `true` only for this order, judged by the first id of the request.
  confirm.mockImplementation(async ([id]) => ({ status: 200, data: id === order._id }));
  for (const request of ['getUserOrders', 'getUserOrderData'] as const)
    jest.spyOn(BackendApis, request).mockResolvedValue({ status: 200, data: [paidOrder] });
  return paidOrder;
}

test('after a lost response, shows the outcome of the payment only once', async () => {
  // An undefined response stands for a lost one: the app can't tell whether the order is paid.
  record.mockResolvedValue(undefined);
  const order = createOrder('order');
  await payAtPage(order);
  expect(titles()).toEqual(['결제 결과를 확인하지 못했어요']);

  confirmPayment(order);
  // This background check waits, because the dialog offers the same check.
  await act(() => pendingPagePayments.settle());
  await answerDialog('결제 결과 확인');
  await waitFor(() => expect(getScreenNames()).toEqual(['Home', 'EndOrderScreen']));
  // Still one title, so neither the background check nor the recheck has added a dialog.
  expect(titles()).toEqual(['결제 결과를 확인하지 못했어요']);
});

// Each row pairs a way to leave the page with the request that it triggers. The test holds back
// that request to keep the screen busy.
test.each<[string, (page: Page) => Promise<void>, jest.SpyInstance]>([
  ['reports the result', redirectWithResult, record],
  [
    'fetches the result because Android has closed the page',
    (page) => act(async () => page.onRenderProcessGone({ nativeEvent: {} })),
    confirm,
  ],
])(
  'shows the result only once if the app checks an earlier request while the screen %s',
  async (_label, leavePage, request) => {
    const order = createOrder(_label);
    // Begins a visit and ends it at once without a result. This leaves an earlier pending visit
    // for the same order, before the screen begins its own.
    beginPaymentPageVisit([order])(false);
    const page = await openPage(order);
    const paidOrder = confirmPayment(order);
    let respond = (_response: object) => {};
    // Holds back only the first call. The promise runs its callback at once, so `respond` is
    // already the real resolver when the page is left.
    request.mockReturnValueOnce(
      new Promise((resolve) => {
        respond = resolve;
      }),
    );
    await leavePage(page);
    // Runs while the request is unanswered, which is when the screen has marked the payment as in
    // progress. Without that mark, the check could show the result first and the screen a second
    // time.
    await act(() => pendingPaymentPageVisits.settle());
    await act(async () => respond({ status: 200, data: { ordersListProcessed: [paidOrder] } }));
    await waitFor(() => expect(getScreenNames()).toEqual(['Home', 'EndOrderScreen']));
    expect(titles()).toEqual([]);
  },
);

// The reverse order of the test above: here the check already knows of the payment when the page
// reports it.
test('shows the end screen even if the check of an earlier visit learns of the payment before the page reports it', async () => {
  const order = createOrder('order');
  beginPaymentPageVisit([order])(false);
  const page = await openPage(order);
  UserStore.setCurrentScreenName('KakaoPayScreen');
  const paidOrder = confirmPayment(order);
  // Deliberately not awaited yet, so that the check overlaps with the page's report. The pause
  // gives it time to ask the backend first.
  const check = pendingPaymentPageVisits.settle();
  await act(() => pause(100));
  record.mockResolvedValue({ status: 200, data: { ordersListProcessed: [paidOrder] } });
  await redirectWithResult(page);
  await waitFor(() => expect(getScreenNames()).toEqual(['Home', 'EndOrderScreen']));
  // The name changes before the check is awaited, so the check finishes with the end screen in
  // front. The empty list of titles then proves that it added no dialog.
  UserStore.setCurrentScreenName('EndOrderScreen');
  await check;
  expect(titles()).toEqual([]);
});

test('a product page that a deep link has opened stays open after a successful payment', async () => {
  const order = { ...createOrder('paid'), status: 'pre-shipping' as const };
  record.mockResolvedValue({ status: 200, data: { ordersListProcessed: [order] } });
  // The linked product has put its own order into the store. The last assertion proves that
  // finishing the other payment leaves that order alone.
  OrderStore.setCurrentUserOrdersList([createOrder('linked')]);
  await payAtPage(order, { name: 'ProductDetailScreen' });
  await waitFor(() =>
    expect(getScreenNames()).toEqual(['Home', 'ProductDetailScreen', 'EndOrderScreen']),
  );
  expect(OrderStore.currentUserOrdersList.map(({ _id }) => _id)).toEqual(['linked']);
});
