import { BackendApis } from '../../net/BackendApis';
import type { Order, OrderStatus } from '../../net/records/Order';
import { timeouts } from '../../net/timeouts';
import { OrderStore } from '../OrderStore';
import { fetchOrder } from './orderUpdates';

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
  ['in a list', true],
  ['of a request from before a cold start', false],
])('an old order %s is fetched without the orders of all years', async (_where, isListed) => {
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

test('on a slow line the user waits for an order no longer than for any other response', async () => {
  OrderStore.setLoadedMyInfoOrdersList([]);
  // Each response alone would come in time.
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
