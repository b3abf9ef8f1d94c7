import { BackendApis } from '../../net/BackendApis';
import type { Order, PaymentResult } from '../../net/records/Order';
import type { AddressInfo } from '../../net/records/UserInfo';
import { outcomeUnknownMs } from '../../net/timeouts';
import { deviceKeys } from '../../platform/deviceKeys';
import { alert } from '../../platform/dialogs';
import { readStored } from '../../platform/storage';
import { OrderStore } from '../OrderStore';
import { UserStore } from '../UserStore';
import { applyPaymentOutcome, notifiedPayments } from './applyPaymentOutcome';
import { pendingPagePayments } from './kakaoPayPage';
import { pendingPaymentRequests } from './pay';
import { beginPaymentPageVisit, pendingPaymentPageVisits } from './pendingPaymentPageVisits';

jest.mock('../../platform/dialogs');

const apis = {
  nicepay: jest.spyOn(BackendApis, 'requestNicepayBillingPay'),
  kakao: jest.spyOn(BackendApis, 'recordKakaoSinglePayResultFromNicepay'),
  confirm: jest.spyOn(BackendApis, 'confirmPayableOrders'),
  orders: jest.spyOn(BackendApis, 'getUserOrders'),
  useCoupon: jest.spyOn(BackendApis, 'deleteUsedUserCoupon'),
  meetUp: jest.spyOn(BackendApis, 'recordMeetUpOrderedItem'),
};

jest
  .spyOn(BackendApis, 'fetchUserOrdersCountsForMyInfo')
  .mockResolvedValue({ status: 200, data: [{ preparing: 1 }] } as never);

// All orders that the backend returns in these tests are from the last month.
jest.spyOn(BackendApis, 'getUserOrderData').mockImplementation(() => BackendApis.getUserOrders());

const itemInfo = { itemId: 'apple', itemTitle: '꿀사과', itemImageUri: '' };
const cartItem = (_id: string) =>
  ({ _id, status: 'pre-pay', itemInfo, selectedOption: {}, quantity: 1 }) as Order;
const paid = (_id: string, fields = {}) =>
  ({ ...cartItem(_id), status: 'pre-shipping', ...fields }) as Order;
const success = (...orders: Order[]) => ({
  status: 200,
  data: { data: { ResultCode: '3001' }, ordersListProcessed: orders } as PaymentResult,
});
const coupon = (_id: string) => ({
  _id,
  expiresAt: '',
  couponInfo: { discountType: 'amount' as const, value: 1000 },
});
const statuses = () => OrderStore.loadedUserOrdersList.map(({ status }) => status);
const flushPromises = () => new Promise((resolve) => setTimeout(resolve));

/** Settles payments that earlier tests left pending, so that their alerts don't appear in the next test. */
async function endOpenPayments() {
  apis.confirm.mockResolvedValue({ status: 200, data: true });
  apis.orders.mockResolvedValue({ status: 200, data: [paid('first')] });
  for (const { settle } of [pendingPaymentRequests, pendingPagePayments]) await settle(() => {});
}

beforeEach(async () => {
  await endOpenPayments();
  jest.mocked(alert).mockReset();
  for (const api of Object.values(apis)) api.mockReset().mockResolvedValue(undefined as never);
  OrderStore.setCurrentUserOrdersList([cartItem('first'), cartItem('second')]);
  OrderStore.setLoadedUserOrdersList([cartItem('first'), cartItem('second')]);
  OrderStore.setSelectedCouponInfo({ ...coupon('chosen'), orderId: 'second', orderIndex: 1 });
  UserStore.setCouponsInfo([coupon('chosen'), coupon('other')]);
  UserStore.changeUserInfo({
    representativeCardInfo: { paymentMethodId: 'card', bid: 'billing' } as never,
    permanentMarks: {},
    kakaoPayInfo: undefined,
    meetUpInfo: { _id: 'meet', membersInfo: [], meetUpCompleted: true },
  });
});

test('checkCartPayment reports why an earlier payment was refused', async () => {
  const msg = '한도를 초과한 카드예요.';
  apis.nicepay.mockResolvedValue({ status: 200, data: { msg, data: { CardNo: '5361' } as never } });
  expect(await OrderStore.requestNicepayBillingPay('now')).toBeUndefined();
  expect(await readStored(deviceKeys.pendingOperations)).not.toContain('5361');
  apis.confirm.mockResolvedValue({ status: 200, data: false });
  const onRefused = jest.fn();
  expect(await OrderStore.checkCartPayment(undefined, onRefused)).toBe('unpaid');
  expect(onRefused.mock.calls).toEqual([[msg]]);
});

test("after a refused payment, removes a coupon that the backend doesn't know", async () => {
  UserStore.setCouponsInfo([]);
  UserStore.addCoupon(coupon('chosen'));
  jest.spyOn(BackendApis, 'getUserCoupons').mockResolvedValue({ status: 200, data: [] });
  await UserStore.loadUserCoupons();
  expect(UserStore.couponsInfo).toHaveLength(1);
  apis.confirm.mockResolvedValue({ status: 200, data: false });
  apis.nicepay.mockResolvedValue({ status: 400, data: { msg: '사용할 수 없는 쿠폰이에요.' } });
  await OrderStore.requestNicepayBillingPay('now');
  await flushPromises();
  expect(UserStore.couponsInfo).toEqual([]);
});

test("a card payment doesn't include the discount from an earlier attempt with KakaoPay", async () => {
  const externalPaymentInfo = { payment: 'kakao-pay' as const, discount: 500 };
  OrderStore.setCurrentUserOrdersList([{ ...cartItem('first'), externalPaymentInfo }]);
  await OrderStore.requestNicepayBillingPay('now');
  expect(apis.nicepay.mock.lastCall![2]).toMatchObject([{ externalPaymentInfo: null }]);
});

test("keeps a friend's link that the user has opened since the payment", () => {
  UserStore.setRewardLinkInfo({ itemId: 'pear' });
  const payment = {
    orderIds: ['first'],
    itemIds: ['apple'],
    title: '',
    rewardLink: { itemId: 'apple' },
  };
  applyPaymentOutcome(success(paid('first')), payment);
  expect(UserStore.rewardLinkInfo).toEqual({ itemId: 'pear' });
});

test('spends the coupon after a payment', async () => {
  apis.nicepay.mockResolvedValue(success(paid('first'), paid('second')));
  const couponIds: string[] = [];
  apis.useCoupon.mockImplementation(async () => {
    // The coupon is removed before the backend responds.
    couponIds.push(...UserStore.couponsInfo.map(({ _id }) => _id));
    return undefined;
  });
  const response = await OrderStore.requestNicepayBillingPay('now');
  await flushPromises();

  expect(OrderStore.isPaid(response)).toBe(true);
  const [paymentMethodId, bid, orders] = apis.nicepay.mock.calls[0]!;
  expect([paymentMethodId, bid]).toEqual(['card', 'billing']);
  expect(orders.map(({ selectedCouponInfo }) => selectedCouponInfo?._id)).toEqual([
    undefined,
    'chosen',
  ]);
  expect(statuses()).toEqual(['pre-shipping', 'pre-shipping']);
  expect(apis.useCoupon).toHaveBeenCalledWith('chosen');
  expect(couponIds).toEqual(['other']);
  expect(OrderStore.selectedCouponInfo).toEqual({});
  expect(UserStore.userInfo.permanentMarks?.FirstConversionNudge_activeStep).toBe(50);
  expect(apis.meetUp.mock.calls).toEqual([['meet', 'apple', '꿀사과', '']]);
  expect(OrderStore.currentUserOrdersList).toHaveLength(2);
});

test('a spent coupon stays hidden until the purchase is canceled', async () => {
  const getCouponIds = () => UserStore.couponsInfo.map(({ _id }) => _id);
  const listed = { status: 200, data: [coupon('chosen'), coupon('other')] };
  jest.spyOn(BackendApis, 'getUserCoupons').mockResolvedValue(listed);
  apis.useCoupon.mockResolvedValue({ status: 400 } as never);
  apis.nicepay.mockResolvedValue(success(paid('second')));
  await OrderStore.requestNicepayBillingPay('now');
  await flushPromises();
  await UserStore.loadUserCoupons();
  expect(getCouponIds()).toEqual(['other']);
  await UserStore.loadRestoredCoupon('chosen');
  expect(getCouponIds()).toEqual(['chosen', 'other']);
});

test('an order that KakaoPay has not approved is not paid', async () => {
  UserStore.changeUserInfo({ kakaoPayInfo: { sid: 'stored', paymentMethodId: 'stored' } });
  const request = jest.spyOn(BackendApis, 'requestKakaoSubscriptionPay');
  request.mockResolvedValue({ status: 200, data: { ordersListProcessed: [paid('first')] } });
  expect(OrderStore.isPaid(await OrderStore.requestKakaoSubscriptionPay())).toBe(false);
  expect(apis.useCoupon).not.toHaveBeenCalled();
  expect(statuses()).toEqual(['pre-pay', 'pre-pay']);
});

test("a payment doesn't deselect a coupon that the user has already selected for the next order", async () => {
  apis.nicepay.mockImplementation(async () => {
    OrderStore.setSelectedCouponInfo({ ...coupon('other'), orderId: 'third', orderIndex: 0 });
    return success(paid('first'), paid('second'));
  });
  await OrderStore.requestNicepayBillingPay('now');
  await flushPromises();
  expect(UserStore.couponsInfo.map(({ _id }) => _id)).toEqual(['other']);
  expect(OrderStore.selectedCouponInfo).toMatchObject({ _id: 'other', orderId: 'third' });
});

test("doesn't spend a coupon that gives no discount", async () => {
  apis.nicepay.mockResolvedValue(success(paid('first'), paid('second')));
  OrderStore.setSelectedCouponInfo({
    ...coupon('chosen'),
    orderId: 'second',
    orderIndex: 1,
    finalDiscountAmount: 0,
  });
  await OrderStore.requestNicepayBillingPay('now');
  expect(apis.useCoupon).not.toHaveBeenCalled();
  expect(UserStore.couponsInfo).toHaveLength(2);
});

test('a later change of the cart leaves the discount in a started payment unchanged', () => {
  const discounted = { ...coupon('chosen'), finalDiscountAmount: 1000 };
  OrderStore.setSelectedCouponInfo({ ...discounted, orderId: 'second', orderIndex: 1 });
  const [, order] = OrderStore.getOrdersToPay();
  OrderStore.setItemTotalPriceByIndex(0, 1);
  expect(OrderStore.selectedCouponInfo.finalDiscountAmount).toBe(0);
  expect(order!.selectedCouponInfo!.finalDiscountAmount).toBe(1000);
});

test.each([
  ['a declined card', { status: 200, data: { data: { ResultCode: '8323' } } }, undefined],
  ['a response with status 400', { ...success(paid('first')), status: 400 }, { status: 404 }],
])('%s leaves the orders unpaid', async (_label, response, confirmation) => {
  apis.nicepay.mockResolvedValue(response);
  apis.confirm.mockResolvedValue(confirmation);
  expect(await OrderStore.requestNicepayBillingPay('now')).toBe(response);
  expect(OrderStore.isPaid(response)).toBe(false);
  expect(statuses()).toEqual(['pre-pay', 'pre-pay']);
  expect(OrderStore.selectedCouponInfo._id).toBe('chosen');
});

test.each<[string, object | undefined, Order[], boolean | undefined]>([
  [
    'is paid if the backend confirms it',
    { status: 200, data: true },
    [paid('first'), paid('second')],
    true,
  ],
  [
    "has an unknown outcome if the backend doesn't know of it yet",
    { status: 200, data: false },
    [],
    undefined,
  ],
  ["has an unknown outcome if the backend doesn't respond", undefined, [], undefined],
  [
    "has an unknown outcome if the paid orders can't be found",
    { status: 200, data: true },
    [],
    undefined,
  ],
])('a payment without a response %s', async (_label, confirmation, orders, outcome) => {
  apis.confirm.mockResolvedValue(confirmation as never);
  apis.orders.mockResolvedValue({ status: 200, data: orders });
  const response = await OrderStore.requestNicepayBillingPay('now');
  expect(response && OrderStore.isPaid(response)).toBe(outcome);
  await flushPromises();
  expect(apis.useCoupon).toHaveBeenCalledTimes(outcome ? 1 : 0);
});

test("loads the paid orders if a successful response doesn't contain them", async () => {
  UserStore.changeUserInfo({ kakaoPayInfo: { sid: 'stored', paymentMethodId: 'stored' } });
  apis.nicepay.mockResolvedValue(success());
  const kakao = jest.spyOn(BackendApis, 'requestKakaoSubscriptionPay');
  kakao.mockResolvedValue({ status: 200, data: { approved_at: 'now' } });
  apis.confirm.mockResolvedValue({ status: 200, data: true });
  const orders = [paid('first'), paid('second')];
  apis.orders.mockResolvedValue({ status: 200, data: orders });
  for (const pay of [OrderStore.requestNicepayBillingPay, OrderStore.requestKakaoSubscriptionPay])
    expect((await pay('now'))?.data?.ordersListProcessed).toEqual(orders);
});

test("doesn't spend the coupon if the user has paid without a coupon on another device", async () => {
  await OrderStore.requestNicepayBillingPay('now');
  apis.confirm.mockResolvedValue({ status: 200, data: true });
  const orders = ['first', 'second'].map((_id) => paid(_id, { selectedCouponInfo: {} }));
  apis.orders.mockResolvedValue({ status: 200, data: orders });
  await pendingPaymentRequests.settle();
  await flushPromises();
  expect(statuses()).toEqual(['pre-shipping', 'pre-shipping']);
  expect(apis.useCoupon).not.toHaveBeenCalled();
  expect(UserStore.couponsInfo).toHaveLength(2);
});

test('checkCartPayment reports the outcome of an earlier payment for the same product', async () => {
  await OrderStore.requestNicepayBillingPay('now');
  OrderStore.setCurrentUserOrdersList([cartItem('again')]);
  const cancel = jest.spyOn(BackendApis, 'cancelOrder');
  await OrderStore.registerOrders();
  expect(cancel).not.toHaveBeenCalled();
  expect(await OrderStore.checkCartPayment()).toBe('unknown');
  apis.confirm.mockResolvedValue({ status: 200, data: true });
  apis.orders.mockResolvedValue({ status: 200, data: [paid('first'), paid('second')] });
  expect(await OrderStore.checkCartPayment()).toBe('paid');
  expect(apis.confirm).toHaveBeenLastCalledWith(['first', 'second']);
  apis.confirm.mockResolvedValue(undefined);
  expect(await OrderStore.checkCartPayment()).toBe('no response');
});

test('reports a KakaoPay payment again after a lost response', async () => {
  apis.confirm.mockResolvedValue({ status: 404 });
  const addressInfo = { addressId: 'home', recipient: '김주미' } as AddressInfo;
  UserStore.changeUserInfo({ defaultAddressInfo: addressInfo });
  expect(await OrderStore.recordKakaoSinglePayResultFromNicepay({ tid: 'T1' })).toBeUndefined();
  const persisted = await readStored(deviceKeys.pendingOperations);
  expect(persisted).toContain('T1');
  expect(persisted).not.toContain(addressInfo.recipient);
  expect(await OrderStore.checkCartPayment()).toBe('unknown');

  // The earlier order must not be canceled, because its payment may have succeeded.
  const cancel = jest.spyOn(BackendApis, 'cancelOrder');
  OrderStore.setCurrentUserOrdersList([cartItem('again')]);
  await OrderStore.registerOrders();
  expect(cancel).not.toHaveBeenCalled();

  expect(apis.kakao).toHaveBeenCalledTimes(1);
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + outcomeUnknownMs);
  expect(await OrderStore.checkCartPayment()).toBe('unknown');
  expect(apis.kakao).toHaveBeenCalledTimes(2);
  clock.mockReturnValue(Date.now() + outcomeUnknownMs);
  const registration = { sid: 'S1', paymentMethodId: 'kakao', payment_method_type: 'MONEY' };
  apis.kakao.mockResolvedValue({
    status: 200,
    data: {
      // The app ignores this result code, because the response contains paid orders.
      data: { ResultCode: '0000' },
      ordersListProcessed: [paid('first'), paid('second')],
      ...registration,
    },
  });
  expect(await OrderStore.checkCartPayment()).toBe('paid');
  clock.mockRestore();
  expect(alert).not.toHaveBeenCalled();
  expect(apis.kakao.mock.lastCall).toEqual([
    ['first', 'second'].map((_id) => expect.objectContaining({ _id, addressInfo })),
    { tid: 'T1' },
  ]);
  expect(UserStore.userInfo.kakaoPayInfo).toEqual({
    paymentMethodId: 'kakao',
    sid: 'S1',
    kakayPayMethodType: 'MONEY',
  });
  expect(await OrderStore.checkCartPayment()).toBe('unpaid');
});

const isVisitOpen = async () =>
  (await readStored(deviceKeys.pendingOperations))?.includes('"pageVisit"') ?? false;

test('keeps checking for a payment after the user has left the payment page', async () => {
  apis.confirm.mockResolvedValue({ status: 404 });
  const end = beginPaymentPageVisit(OrderStore.getOrdersToPay());
  await flushPromises();
  const now = Date.now();
  const clock = jest.spyOn(Date, 'now').mockReturnValue(now + 15 * 60_000 + 1000);
  end(false);
  await flushPromises();
  expect(await isVisitOpen()).toBe(true);
  expect(await OrderStore.checkCartPayment()).toBe('unpaid');
  apis.confirm.mockClear();
  await pendingPaymentPageVisits.settle();
  expect(apis.confirm).toHaveBeenCalledWith(['first', 'second']);
  clock.mockReturnValue(now + 19 * 60_000);
  await pendingPaymentPageVisits.settle();
  expect(await isVisitOpen()).toBe(false);
  clock.mockRestore();
});

test('reads `createdAt` of a cart item as Korean time when `createdAt` has no time zone', async () => {
  apis.confirm.mockResolvedValue({ status: 200 });
  OrderStore.setCurrentUserOrdersList([{ ...cartItem('again'), createdAt: '2026-03-04 10:00:00' }]);
  for (const [payedAt, expected] of [
    ['2026-03-04T00:30:00Z', 'unpaid'],
    ['2026-03-04T01:30:00Z', 'paid'],
  ] as const) {
    OrderStore.setLoadedUserOrdersList([paid('first', { payedAt })]);
    expect(await OrderStore.checkCartPayment()).toBe(expected);
  }
});

test('checkCartPayment finds a payment while the payment page is still open', async () => {
  const ends = [beginPaymentPageVisit(OrderStore.getOrdersToPay())];
  OrderStore.setCurrentUserOrdersList([cartItem('again')]);
  ends.push(beginPaymentPageVisit(OrderStore.getOrdersToPay()));
  await flushPromises();
  const persisted = await readStored(deviceKeys.pendingOperations);
  for (const _id of ['first', 'again']) expect(persisted).toContain(`"${_id}"`);

  apis.confirm.mockResolvedValue({ status: 200, data: true });
  expect(await OrderStore.checkCartPayment()).toBe('paid');
  expect(alert).not.toHaveBeenCalled();
  for (const end of ends) end(true);
  await flushPromises();
  expect(await isVisitOpen()).toBe(false);
});

test('notifies the user of each payment only once', async () => {
  apis.confirm.mockResolvedValue({ status: 200, data: false });
  beginPaymentPageVisit(OrderStore.getOrdersToPay())(false);
  await flushPromises();
  expect(await isVisitOpen()).toBe(true);
  apis.nicepay.mockResolvedValue(success(paid('first'), paid('second')));
  await OrderStore.requestNicepayBillingPay('now');
  await flushPromises();
  expect(await isVisitOpen()).toBe(false);
  expect(alert).not.toHaveBeenCalled();

  // Simulates a new app start, after which the app doesn't know about the payment.
  notifiedPayments.setOrderIds([]);
  apis.useCoupon.mockClear();
  OrderStore.setSelectedCouponInfo({ ...coupon('chosen'), orderId: 'second', orderIndex: 1 });
  beginPaymentPageVisit(OrderStore.getOrdersToPay())(false);
  await OrderStore.recordKakaoSinglePayResultFromNicepay({ tid: 'T2' });
  // Reporting this payment again would fail, because the backend has already recorded it.
  apis.kakao.mockResolvedValue({ status: 400, data: { msg: '이미 결제된 주문이에요.' } });
  apis.confirm.mockResolvedValue({ status: 200, data: true });
  apis.orders.mockResolvedValue({ status: 200, data: [paid('first'), paid('second')] });
  await Promise.all([pendingPagePayments.settle(), pendingPaymentPageVisits.settle()]);
  await flushPromises();
  expect(jest.mocked(alert).mock.calls.map(([title]) => title)).toEqual(['결제가 완료되었어요']);
  expect(apis.useCoupon).toHaveBeenCalledTimes(1);
});
