/*
 * Runs `useOrderPages` against a mocked store whose list grows by one order per request, and
 * checks which offsets are requested and what the list holds in the end.
 */
import { act, renderHook } from '@testing-library/react-native';
import { OrderStore } from '../stores/OrderStore';
import { useOrderPages } from './useOrderPages';

jest.mock('../stores/OrderStore', () => ({
  OrderStore: { loadedUserArrivedOrdersList: ['old'], loadUserArrivedOrders: jest.fn() },
}));

const store = OrderStore as unknown as Record<string, unknown[]>;
const all = ['one', 'two', 'three'];
const load = jest.mocked(OrderStore.loadUserArrivedOrders);
// `useOrderPages` took the load function from the store on import, so the same mock is reset here
// rather than replaced.
beforeEach(() => {
  store.loadedUserArrivedOrdersList = ['old'];
  // Another list each time, as the store has it.
  load.mockReset().mockImplementation(async (offset = 0) => {
    // Offsets 0, 1 and 2 give one, two and three orders. Offset 3 gives three again, and this lack
    // of growth tells the hook that it has reached the end.
    store.loadedUserArrivedOrdersList = all.slice(0, offset + 1);
    return { status: 200, data: [] };
  });
});

test('begins anew, and asks for nothing beyond the end however often the list wants more', async () => {
  const { result } = renderHook(() => useOrderPages('loadedUserArrivedOrdersList'));
  for (let times = 0; times < 5; times++) await act(result.current.loadMore);
  expect(load.mock.calls).toEqual([[0], [1], [2], [3]]);
});

test('gets back what another screen has cut off', async () => {
  const { result, rerender } = renderHook(() => useOrderPages('loadedUserArrivedOrdersList'));
  for (let times = 0; times < 5; times++) await act(result.current.loadMore);
  // Cuts the list back to one order, as another screen would. Each render then reads the length
  // again, and while it is below the three held before, the hook requests the next page.
  await act(() => load(0));
  for (let times = 0; times < 3; times++) await act(async () => rerender({}));
  expect(store.loadedUserArrivedOrdersList).toEqual(all);
});
