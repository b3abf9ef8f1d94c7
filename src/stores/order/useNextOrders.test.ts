import { renderHook } from '@testing-library/react-native';
import type { Order } from '../../net/records/Order';
import { loadUserArrivedOrders } from './orderLists';
import { orderState } from './orderState';
import { useNextOrders } from './useNextOrders';

const order = (_id: string) => ({ _id, itemInfo: {}, selectedOption: {} }) as Order;
const delivered = ['a', 'b', 'c', 'd', 'e'].map(order);
const starts: number[] = [];
jest.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
  const start = Number(new URL(String(address)).searchParams.get('loadedOrdersNum'));
  starts.push(start);
  return new Response(JSON.stringify({ status: 200, data: delivered.slice(start, start + 2) }));
});

test('the list begins anew, loses nothing when another screen reloads it, and ends', async () => {
  orderState.setLoadedUserArrivedOrdersList([order('old')]);
  const { result } = renderHook(() => useNextOrders('loadedUserArrivedOrdersList'));
  const load = async (times: number) => {
    starts.length = 0;
    const answers = [];
    for (let time = 0; time < times; time++) answers.push(await result.current());
    return [answers.at(-1), [...starts]];
  };
  expect(await load(5)).toEqual(['end', [0, 2, 4, 5]]);

  await loadUserArrivedOrders(0);
  expect(await load(3)).toEqual(['end', [2, 4]]);
  expect(orderState.loadedUserArrivedOrdersList).toEqual(delivered);
});
