import { act, renderHook } from '@testing-library/react-native';
import { OrderStore } from '../../stores/OrderStore';
import { useOrderPages } from './useOrderPages';

jest.mock('../../stores/OrderStore', () => ({
  OrderStore: { loadedUserArrivedOrdersList: ['old'], loadUserArrivedOrders: jest.fn() },
}));

test('begins anew, and asks for nothing beyond the end however often the list wants more', async () => {
  const store = OrderStore as unknown as Record<string, unknown[]>;
  const load = jest.mocked(OrderStore.loadUserArrivedOrders).mockImplementation(async (offset) => {
    // Another list each time, as the store has it.
    store.loadedUserArrivedOrdersList = ['one', 'two'].slice(0, offset ? 2 : 1);
    return { status: 200, data: [] };
  });
  const { result } = renderHook(() => useOrderPages('loadedUserArrivedOrdersList'));
  for (let times = 0; times < 5; times++) await act(result.current.loadMore);
  expect(load.mock.calls).toEqual([[0], [1], [2]]);
});
