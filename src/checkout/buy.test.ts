/*
 * Tests that `buy` stops when the cart changes or turns out to be paid while its checks are
 * running. Both tests fill the real stores and mock only the backend calls, then read the text of
 * the returned alert at index 1.
 */
import { BackendApis } from '../net/BackendApis';
import type { Order } from '../net/records/Order';
import { AuthStore } from '../stores/AuthStore';
import { OrderStore } from '../stores/OrderStore';
import { pendingPaymentRequests } from '../stores/order/pay';
import { UserStore } from '../stores/UserStore';
import { buy, createCheckoutSnapshot } from './buy';
import type { PurchaseFlow } from './PurchaseFlow';

const cartItem = (_id: string) =>
  ({ _id, itemInfo: { itemId: _id }, selectedOption: { 0: 0 }, quantity: 1 }) as Order;

// In the first row, both lists sort to 'first,second', so the cart counts as unchanged and `buy`
// goes on to the sign-in alert. The other rows stop at the cart check.
test.each([
  ['accepts the same products in a different order', ['second', 'first'], /간편 로그인/],
  ['refuses another product', ['first', 'other'], /아직 결제되지 않았어요/],
  ['refuses an empty cart', [], /아직 결제되지 않았어요/],
])('if the cart changes while the app sends it, checkout %s', async (_label, ids, text) => {
  // Checkout asks guests to sign in only after it has accepted the cart.
  UserStore.changeUserInfo({ needsLogin: true });
  // `buy` waits for this flag and would hang without it.
  OrderStore.setFinishedLoadingUserOrders(true);
  OrderStore.setCurrentUserOrdersList([cartItem('first'), cartItem('second')]);
  OrderStore.invalidateCartRegistration();
  jest.spyOn(BackendApis, 'getUserOrders').mockResolvedValue({ status: 200, data: [] });
  // Swaps the cart while the request is under way, after the tap but before the first cart check.
  jest.spyOn(BackendApis, 'registerOrders').mockImplementation(async (orders) => {
    OrderStore.setCurrentUserOrdersList(ids.map(cartItem));
    return { status: 2000, data: [...orders] };
  });
  const orderIds = ['first', 'second'];
  const stop = await buy(
    { amount: 1000, orderIds, addressAndCard: '' },
    () => 0,
  )({} as PurchaseFlow);
  expect(stop?.[1]).toMatch(text);
});

test("doesn't charge again if an earlier payment turns out successful just after the tap", async () => {
  const session = { needsLogin: false, representativeCardInfo: { bid: 'billing' } as never };
  UserStore.changeUserInfo({ ...session, defaultAddressInfo: { addressId: 'home' } as never });
  AuthStore.setToken('session');
  jest.spyOn(BackendApis, 'registerOrders').mockResolvedValue({ status: 2000, data: [] });
  // Without a response here or from the confirmation, the outcome of the first payment stays
  // unknown.
  jest.spyOn(BackendApis, 'requestNicepayBillingPay').mockResolvedValue(undefined);
  const confirm = jest.spyOn(BackendApis, 'confirmPayableOrders').mockResolvedValue(undefined);
  OrderStore.setCurrentUserOrdersList([cartItem('apple')]);
  await OrderStore.requestNicepayBillingPay('now');

  // From now on, the backend reports the first payment as successful.
  confirm.mockImplementation(async (ids) => ({ status: 200, data: ids.includes('apple') }));
  const paidOrder = { ...cartItem('apple'), status: 'pre-shipping' } as Order;
  jest.spyOn(BackendApis, 'getUserOrders').mockResolvedValue({ status: 200, data: [paidOrder] });
  // The same product is now in the cart under a new id, so comparing order ids alone wouldn't
  // reveal the earlier payment.
  OrderStore.setCurrentUserOrdersList([{ ...cartItem('apple'), _id: 'again' }]);
  // Replaces `proceedPayment`, so that an attempt to charge is recorded instead of carried out.
  const pay = jest.fn();
  // Deliberately not awaited yet, so that the earlier payment settles while `buy` is running.
  const settling = pendingPaymentRequests.settle();
  const stop = await buy(
    createCheckoutSnapshot(1000),
    () => 1000,
    pay,
  )({
    hasConfirmedPhone: { current: true },
  } as PurchaseFlow);
  await settling;
  expect(pay).not.toHaveBeenCalled();
  expect(stop?.[1]).toContain('이미 해당 주문은 결제가 완료되었습니다');
});
