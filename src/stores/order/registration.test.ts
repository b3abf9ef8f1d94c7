import { waitFor } from '@testing-library/react-native';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { timeouts } from '../../net/timeouts';
import { pause } from '../../platform/pause';
import { OrderStore } from '../OrderStore';
import { UserStore } from '../UserStore';

const register = jest.spyOn(BackendApis, 'registerOrders');
const cancel = jest.spyOn(BackendApis, 'cancelOrder').mockResolvedValue({ status: 2000 });
beforeEach(() => {
  register.mockReset().mockResolvedValue(undefined);
  cancel.mockClear();
  OrderStore.setLoadedUserOrdersList([]);
});

const product = (itemId: string, fields: Partial<Order> = {}) =>
  ({ itemInfo: { itemId }, selectedOption: { teamPurchasePrice: 1000 }, ...fields }) as Order;
const idsOf = (orders: readonly Order[]) => orders.map(({ _id }) => _id);
const itemsOf = (orders: readonly Order[]) => orders.map(({ itemInfo }) => itemInfo.itemId);
const cart = () => OrderStore.currentUserOrdersList;

const arePaid = jest.spyOn(BackendApis, 'confirmPayableOrders');
const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString();

test('registering the cart cancels abandoned orders of the same products', async () => {
  jest.spyOn(BackendApis, 'getCurrentDate').mockResolvedValue({ data: hoursAgo(0) } as never);
  arePaid.mockResolvedValue({ status: 404 });
  OrderStore.setCurrentUserOrdersList([product('apple')]);
  await OrderStore.registerOrders();
  const [older] = OrderStore.loadedUserOrdersList;
  OrderStore.setLoadedUserOrdersList([
    older!,
    product('apple', { _id: 'of another phone', status: 'pre-pay', createdAt: hoursAgo(0.9) }),
    product('apple', { _id: 'left last time', status: 'pre-pay', createdAt: hoursAgo(1.1) }),
    product('apple', { _id: 'bought', status: 'arrived' }),
    product('pear', { _id: 'other', status: 'pre-pay' }),
  ]);
  OrderStore.setCurrentUserOrdersList([
    product('fig', { _id: 'kept' }),
    product('apple'),
    product('plum'),
  ]);
  const registering = OrderStore.registerOrders();
  expect(OrderStore.finishedRegisteringOrders).toBe(false);
  await registering;

  expect(OrderStore.finishedRegisteringOrders).toBe(true);
  expect(itemsOf(cart())).toEqual(['apple', 'plum', 'fig']);
  expect(cart().every(({ status }) => status === 'pre-pay')).toBe(true);
  const remainingIds = [...idsOf(cart()), 'of another phone', 'bought', 'other'];
  await waitFor(() => expect(idsOf(OrderStore.loadedUserOrdersList)).toEqual(remainingIds));
  const cancelInfo = {
    cancelReason: 'purchasing same item, deleting the old one from prepay',
    canceledAt: expect.any(Date),
    refundAmount: 0,
  };
  expect(cancel.mock.calls).toEqual([
    [older!._id, cancelInfo],
    ['left last time', cancelInfo],
  ]);
});

test.each([
  ['is paid', { status: 200, data: true }],
  ['may be paid', undefined],
])('registering the cart keeps an abandoned order that %s', async (_label, response) => {
  for (const _time of [1, 2]) {
    arePaid.mockResolvedValue(response);
    OrderStore.setCurrentUserOrdersList([product('apple')]);
    await OrderStore.registerOrders();
  }
  await waitFor(() => expect(arePaid).toHaveBeenCalled());
  await pause(0);
  expect(OrderStore.loadedUserOrdersList).toHaveLength(2);
  expect(cancel).not.toHaveBeenCalled();
});

test('keeps changes that the user makes to the cart during the request', async () => {
  register.mockImplementation(async (orders) => {
    await new Promise((resolve) => setTimeout(resolve, 50));
    const asStored = { userId: 'buyer', quantity: 1, teamDealId: 'full' };
    return { status: 2000, data: orders.map((order) => ({ ...order, ...asStored })) };
  });
  OrderStore.setCurrentUserOrdersList([
    product('apple', { quantity: 1, teamDealId: 'full' }),
    product('pear'),
  ]);
  const first = OrderStore.registerOrders();
  await new Promise((resolve) => setTimeout(resolve, 10));
  OrderStore.updateUserOrderByIndex(0, { quantity: 2, teamDealId: undefined });
  OrderStore.deleteUserOrderByIndex(1);
  OrderStore.updateUserOrderByIndex(1, product('plum'));
  await Promise.all([first, OrderStore.registerOrders()]);

  expect(cart()).toMatchObject([
    { itemInfo: { itemId: 'plum' }, userId: 'buyer', quantity: 1 },
    { itemInfo: { itemId: 'apple' }, userId: 'buyer', quantity: 2, teamDealId: undefined },
  ]);
  expect(register.mock.calls.map(([orders]) => itemsOf(orders))).toEqual([
    ['apple', 'pear'],
    ['plum'],
  ]);
});

test("registering the cart keeps product data that the backend doesn't return", async () => {
  const itemInfo = { itemId: 'apple', characteristicItem: { freeStoreItem: true } } as never;
  const selectedOption = { stockNumber: 2, teamPurchasePrice: 1000 };
  OrderStore.setCurrentUserOrdersList([product('apple', { itemInfo, selectedOption })]);
  register.mockImplementation(async ([order]) => ({
    status: 2000,
    data: [
      {
        _id: order!._id,
        itemInfo: { itemId: 'apple', characteristicItem: { isBaroArrive: true } } as never,
        selectedOption: { teamPurchasePrice: 900 },
      },
    ],
  }));
  await OrderStore.registerOrders();
  expect(cart()).toMatchObject([
    {
      itemInfo: { characteristicItem: { freeStoreItem: true, isBaroArrive: true } },
      selectedOption: { stockNumber: 2, teamPurchasePrice: 900 },
    },
  ]);
});

test('does not register a cart item without an option', async () => {
  OrderStore.setCurrentUserOrdersList([product('apple', { selectedOption: undefined })]);
  await expect(OrderStore.registerOrders()).rejects.toThrow('selected option is missing');
  expect(OrderStore.finishedRegisteringOrders).toBe(false);
  expect(register).not.toHaveBeenCalled();

  OrderStore.setCurrentUserOrdersList([]);
  await OrderStore.registerOrders();
  expect(OrderStore.finishedRegisteringOrders).toBe(true);
});

test('sends cart items again after a lost response', async () => {
  const load = jest.spyOn(BackendApis, 'getUserOrders').mockResolvedValue(undefined);
  OrderStore.setCurrentUserOrdersList([product('apple')]);
  expect(await OrderStore.registerOrders()).toBe(false);
  register.mockImplementation(async (orders) => ({ status: 2000, data: [...orders] }));
  expect(await OrderStore.registerOrders()).toBe(false);
  load.mockResolvedValue({ status: 200, data: [] });
  expect(await OrderStore.registerOrders()).toBe(true);
  expect(await OrderStore.registerOrders()).toBe(true);
  // The backend still has the orders, so they aren't sent again.
  load.mockResolvedValue({ status: 200, data: [...cart()] });
  OrderStore.invalidateCartRegistration();
  expect(await OrderStore.registerOrders()).toBe(true);
  const ids = register.mock.calls.map(([orders]) => idsOf(orders));
  expect(ids).toEqual([idsOf(cart()), idsOf(cart())]);
});

test('loads the orders only once if the user taps again before the response', async () => {
  const timeoutMock = jest.replaceProperty(timeouts, 'default', 20);
  let resolveRegistration = (_orders: { status: number; data: Order[] }) => {};
  const load = jest.spyOn(BackendApis, 'getUserOrders').mockReset();
  load.mockReturnValue(
    new Promise((resolve) => {
      resolveRegistration = resolve;
    }),
  );
  OrderStore.setCurrentUserOrdersList([product('apple')]);
  const registerCart = () => OrderStore.registerOrders();
  expect([await registerCart(), await registerCart(), await registerCart()]).toEqual([
    false,
    false,
    false,
  ]);
  timeoutMock.restore();
  register.mockImplementation(async (orders) => ({ status: 2000, data: [...orders] }));
  resolveRegistration({ status: 200, data: [] });
  await pause(0);
  expect(await registerCart()).toBe(true);
  expect(load).toHaveBeenCalledTimes(1);
});

test('the cart counts as registered if the backend reports success but returns no orders', async () => {
  register.mockResolvedValue({ status: 2000, data: [] });
  OrderStore.setCurrentUserOrdersList([product('apple')]);
  expect(await OrderStore.registerOrders()).toBe(true);
  expect(await OrderStore.registerOrders()).toBe(true);
  expect(register).toHaveBeenCalledTimes(1);
  expect(idsOf(OrderStore.loadedUserOrdersList)).toEqual(idsOf(cart()));
});

test('an order paid on another device stays paid when the cart is registered again', async () => {
  OrderStore.setCurrentUserOrdersList([product('apple')]);
  await OrderStore.registerOrders();
  const [order] = OrderStore.loadedUserOrdersList;
  const paid = { ...order!, status: 'pre-shipping', payedAt: '2026-12-25T00:00:00Z' } as const;
  OrderStore.setLoadedUserOrdersList([paid]);
  register.mockImplementation(async (orders) => ({ status: 2000, data: [...orders] }));
  jest.spyOn(BackendApis, 'getUserOrders').mockResolvedValue({ status: 200, data: [paid] });
  await OrderStore.registerOrders();
  expect(cart()[0]).toMatchObject({ _id: paid._id, status: 'pre-pay' });
  expect(OrderStore.loadedUserOrdersList).toEqual([paid]);
});

test.each([
  ['the same member keeps the registered orders', 'member', true],
  ['another member gets new orders', 'other member', false],
])('%s when signing in after the session has expired', async (_label, nextUserId, isSameOrder) => {
  const signIn = (fields: object) => UserStore.setUserInfo({ ...UserStore.userInfo, ...fields });
  register.mockImplementation(async (orders) => ({ status: 2000, data: [...orders] }));
  signIn({ _id: 'member', needsLogin: false });
  OrderStore.setCurrentUserOrdersList([product('apple')]);
  await OrderStore.registerOrders();
  const [order] = cart();

  signIn({ _id: 'guest', needsLogin: true });
  signIn({ _id: nextUserId, needsLogin: false });
  await OrderStore.registerOrders();
  expect(cart()[0]!._id === order!._id).toBe(isSameOrder);
  expect(register).toHaveBeenCalledTimes(isSameOrder ? 1 : 2);
});

test('an abandoned order gets a new id if the user returns to its checkout, and keeps its coupon', async () => {
  arePaid.mockReturnValue(new Promise(() => {}));
  register.mockResolvedValue({ status: 2000, data: [] });
  OrderStore.setCurrentUserOrdersList([product('apple')]);
  await OrderStore.registerOrders();
  const [abandoned] = cart();
  OrderStore.setCurrentUserOrdersList([product('apple')]);
  await OrderStore.registerOrders();
  // Checkout doesn't wait for the cancellation, which may take long.
  expect(OrderStore.finishedRegisteringOrders).toBe(true);

  OrderStore.setCurrentUserOrdersList([abandoned!]);
  OrderStore.setSelectedCouponInfo({ _id: 'coupon', orderId: abandoned!._id } as never);
  await OrderStore.registerOrders();
  const [returned] = cart();
  expect(returned!._id).not.toBe(abandoned!._id);
  expect(idsOf(register.mock.lastCall![0])).toEqual([returned!._id]);
  expect(OrderStore.selectedCouponInfo).toMatchObject({ _id: 'coupon', orderId: returned!._id });
});
