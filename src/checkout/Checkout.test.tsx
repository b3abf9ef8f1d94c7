/*
 * Runs the checkout screen against a local test backend and checks how a KakaoPay payment restarts
 * after the backend has refused the saved registration. `pay` brings each test to the dialog that
 * offers to register again. The test then answers the dialog and checks the next alert and the
 * list of open screens. `Alert.alert` is mocked, so dialogs exist only as recorded calls that
 * `waitForAlert` can read.
 */
import { act, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { ruralAreaShippingFeeInfo } from '../../backend/orders/shipping';
import { products } from '../../backend/seeds/productList';
import { testBackend } from '../../backend/startTestBackend';
import { waitForPurchaseEnd } from '../links/waitForPurchaseEnd';
import { getScreenNames, openScreen } from '../navigation/screensInTest';
import type { Order } from '../net/records/Order';
import type { AddressInfo } from '../net/records/UserInfo';
import { answerDialog, press } from '../platform/pressInTest';
import * as screenAnalytics from '../platform/screenAnalytics';
import { AuthStore } from '../stores/AuthStore';
import { OrderStore } from '../stores/OrderStore';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { OrderMain } from './OrderMain';

const backend = testBackend();

/**
 * The first variant must cost more than 9000 as a team purchase. If the seeds hold no such
 * product, destructuring `undefined` throws while the module loads, and none of the tests run.
 */
const { _id: itemId, variants } = products.find(
  ({ deal, soldOut, variants: [variant] }) =>
    !deal && !soldOut && variant!.teamPurchasePrice > 9000,
)!;

const alertSpy = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
/**
 * Title and message are joined, so the text may be in either. Only the latest alert counts, so an
 * older one can't satisfy the wait once another has appeared.
 */
const waitForAlert = (text: string) =>
  waitFor(() => expect(alertSpy.mock.lastCall?.slice(0, 2).join()).toContain(text));

/** Starts a payment with a KakaoPay registration that the backend rejects. The app then offers to register again. */
async function pay(rule?: object) {
  const refusedResponse = { status: 400, data: { msg: '등록 정보를 찾을 수 없어요.' } };
  // Both rules are registered before the pay button is pressed, so they are in place when the
  // payment sends its requests.
  await backend.callLocalApi('rules', { path: '/orders/kakaopay-requests', body: refusedResponse });
  if (rule) await backend.callLocalApi('rules', rule);
  await signInForTest(backend, {
    phoneNumber: '01011112222',
    defaultPaymentMethod: { paymentMethodType: 'kakao-pay' },
    kakaoPayInfo: { sid: 'old', paymentMethodId: 'old' },
  });
  await OrderStore.loadUserOrdersList();
  const itemInfo = { itemId, itemTitle: '', shippingInfo: { ruralAreaShippingFeeInfo } };
  OrderStore.setCurrentUserOrdersList([
    { itemInfo, selectedOption: variants[0], quantity: 1 } as never as Order,
  ]);
  await openScreen({ Home: null, OrderMain, KakaoPayScreen: null }, 'OrderMain');
  await press(/결제하기 버튼/);
  // Returns while this dialog is still unanswered. The caller has to answer it to continue the
  // payment.
  await waitForAlert('다시 등록하시겠어요?');
}

test("`waitForPurchaseEnd` waits only until KakaoPay's page is open, not for the payment", async () => {
  const count = jest.spyOn(screenAnalytics, 'recordAnalyticsEvent');
  await pay();
  const open = jest.fn();
  // Not awaited, because the dialog must be answered first. The screen names are read at the
  // moment the promise resolves, so the assertion shows what was open then and not later.
  waitForPurchaseEnd().then(() => open(getScreenNames()));
  await answerDialog('등록하기');
  await waitFor(() => expect(open).toHaveBeenCalled());
  expect(open).toHaveBeenCalledWith(['Home', 'OrderMain', 'KakaoPayScreen']);
  // The purchase is logged only once, although the payment was restarted.
  expect(count.mock.calls.map(([name]) => name)).toEqual(['purchase']);
});

const msg = '품절된 상품이에요.';
test.each([
  [
    'the order update is lost',
    { path: '/orders/options-info/multiple', drop: true },
    '아직 결제되지 않았어요',
  ],
  [
    'the backend rejects the order',
    { path: '/orders/validate-order', status: 400, body: { success: false, msg } },
    msg,
  ],
])("doesn't open KakaoPay's page when %s", async (_label, rule, reason) => {
  await pay(rule);
  await answerDialog('등록하기');
  await waitForAlert(reason);
  expect(getScreenNames()).toEqual(['Home', 'OrderMain']);
  await answerDialog('확인');
});

test('a restarted payment stops if the address has changed', async () => {
  await pay();
  // Another device replaces the address.
  const { addressId, ...addressFields } = UserStore.userInfo.defaultAddressInfo as AddressInfo;
  // The new id makes this a different address, not an edit of the old one.
  const addressInfo = { ...addressFields, addressId: 'office', detailAddress: '3층' };
  const path = '/backend/users/addresses';
  await backend.call('POST', path, { addressInfo }, AuthStore.token);
  await backend.call('DELETE', path, { addressId }, AuthStore.token);
  // Reloads the user while the dialog is still open, so the store holds the new address before the
  // payment restarts.
  await act(() => UserStore.loadUserInfo(true));
  await answerDialog('등록하기');
  await waitForAlert('배송지나 결제수단이 바뀌었어요');
  expect(getScreenNames()).toEqual(['Home', 'OrderMain']);
  await answerDialog('확인');
});
