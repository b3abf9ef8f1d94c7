import { renderHook } from '@testing-library/react-native';
import type { Order } from '../../net/records/Order';
import { loadUserOrdersList } from './allOrders';
import { orderState } from './orderState';
import { updateOrderInLists } from './orderUpdates';
import { loadUserArrivedOrders } from './pagedOrders';
import { useLoadNextOrders } from './useLoadNextOrders';

const order = (_id: string) => ({ _id, itemInfo: {}, selectedOption: {} }) as Order;
const delivered = ['a', 'b', 'c', 'd', 'e'].map(order);
let removedId: string | undefined;
const returned = { status: 'refunding' } as const;
const starts: number[] = [];
jest.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
  const { pathname, searchParams } = new URL(String(address));
  const all = delivered.map((each) => (each._id === removedId ? { ...each, ...returned } : each));
  if (pathname.endsWith('/orders')) return Response.json({ status: 200, data: all });
  const start = Number(searchParams.get('loadedOrdersNum'));
  starts.push(start);
  const data = all.filter(({ status }) => !status).slice(start, start + 2);
  return Response.json({ status: 200, data });
});
beforeEach(() => {
  removedId = undefined;
});

test('loads all orders, also after another screen has reloaded the list', async () => {
  orderState.setLoadedUserArrivedOrdersList([order('old')]);
  const { result } = renderHook(() => useLoadNextOrders('loadedUserArrivedOrdersList'));
  const load = async (times: number) => {
    starts.length = 0;
    const results = [];
    for (let time = 0; time < times; time++) results.push(await result.current());
    return [results.at(-1), [...starts]];
  };
  expect(await load(5)).toEqual(['end', [0, 2, 4, 5]]);

  await loadUserArrivedOrders(0);
  expect(await load(3)).toEqual(['end', [2, 4]]);
  expect(orderState.loadedUserArrivedOrdersList).toEqual(delivered);
});

test.each([
  ['this device', () => updateOrderInLists('a', returned)],
  ['another device', () => loadUserOrdersList()],
])(
  'the list of delivered orders stays complete after the user requests a return on %s',
  async (_label, sendBack) => {
    const { result } = renderHook(() => useLoadNextOrders('loadedUserArrivedOrdersList'));
    await result.current();
    removedId = 'a';
    await sendBack();
    while ((await result.current()) === 'more');
    const ids = orderState.loadedUserArrivedOrdersList.map(({ _id }) => _id);
    expect(ids).toEqual(['a', 'b', 'c', 'd', 'e']);
  },
);
