import { BackendApis } from '../../net/BackendApis';
import type { Order, OrderStatus } from '../../net/records/Order';
import { timeouts } from '../../net/timeouts';
import { OrderStore } from '../OrderStore';
import { fetchOrder, updateOrderInLists } from './orderUpdates';

const month = jest.spyOn(BackendApis, 'getUserOrderData');
const all = jest.spyOn(BackendApis, 'getUserOrders');
const dayMs = 24 * 60 * 60_000;
const order = (status: OrderStatus, ageDays: number) =>
  ({
    _id: 'order',
    status,
    createdAt: new Date(Date.now() - ageDays * dayMs).toISOString(),
    itemInfo: {},
  }) as unknown as Order;

beforeEach(() => {
  jest.useFakeTimers();
  for (const request of [month, all]) request.mockReset();
});
afterEach(() => jest.useRealTimers());

test.each([
  ['that is in a list', true],
  ["that isn't on the device", false],
])("fetching an old order %s doesn't load all orders", async (_where, isListed) => {
  const ordered = order('arrived', 300);
  OrderStore.setLoadedMyInfoOrdersList(isListed ? ['2026.03.04', ordered] : []);
  month.mockImplementation(async ({ days }) => ({
    status: 200,
    data: days > 300 ? [{ ...ordered, status: 'refunding' }] : [],
  }));
  const payedAt = isListed ? undefined : ordered.createdAt;
  expect(await fetchOrder('order', payedAt)).toMatchObject([{ status: 'refunding' }]);
  expect(all).not.toHaveBeenCalled();
});

test('fetching an order takes no longer than the default timeout, even with two requests', async () => {
  OrderStore.setLoadedMyInfoOrdersList([]);
  const inTenSeconds = () =>
    new Promise<never>((resolve) => {
      setTimeout(() => resolve({ status: 200, data: [] } as never), 10_000);
    });
  month.mockImplementation(inTenSeconds);
  all.mockImplementation(inTenSeconds);
  const fetched = jest.fn();
  fetchOrder('order').then(fetched);
  await jest.advanceTimersByTimeAsync(timeouts.default);
  expect(fetched.mock.calls).toEqual([[undefined]]);
});

/** Returns a function that sends the response. */
function startLoadingAllOrders() {
  let respond = (_response: { status: number; data: Order[] }) => {};
  all.mockReturnValue(
    new Promise((resolve) => {
      respond = resolve;
    }),
  );
  const load = OrderStore.loadUserOrdersList();
  return (data: Order[]) => {
    respond({ status: 200, data });
    return load;
  };
}

test('an order stays canceled if the user cancels it while all orders are loading', async () => {
  const paid = { ...order('pre-shipping', 1), selectedOption: {} } as Order;
  OrderStore.setLoadedMyInfoOrdersList([paid]);
  const finishLoading = startLoadingAllOrders();
  updateOrderInLists('order', { status: 'canceled-pre-shipping' });
  await finishLoading([paid]);
  expect(OrderStore.loadedMyInfoOrdersList).toMatchObject([{ status: 'canceled-pre-shipping' }]);
  expect(OrderStore.loadedUserOrdersList).toMatchObject([{ status: 'canceled-pre-shipping' }]);
});

test('a withdrawn return stays withdrawn after all orders have loaded', async () => {
  const arrived = { ...order('arrived', 1), selectedOption: {} } as Order;
  OrderStore.setLoadedUserArrivedOrdersList([arrived]);
  const finishLoading = startLoadingAllOrders();
  updateOrderInLists('order', { status: 'refunding' });
  jest
    .spyOn(BackendApis, 'withdrawCancelingOrder')
    .mockResolvedValueOnce({ status: 200, data: 'arrived' });
  await OrderStore.withdrawCancelingOrder('order');
  await finishLoading([arrived]);
  expect(OrderStore.loadedUserOrdersList).toMatchObject([{ status: 'arrived' }]);
});
