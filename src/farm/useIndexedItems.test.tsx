import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import type { ServiceResponse } from '../net/service';
import { useIndexedItems } from './useIndexedItems';

const client = new QueryClient({ defaultOptions: { queries: { retry: false } } });
const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={client}>{children}</QueryClientProvider>
);
afterAll(() => client.clear());

test('skips failed pages and removes duplicate products', async () => {
  const requestedSlices: number[][] = [];
  const { result } = await renderHook(
    () =>
      useIndexedItems<number>({
        queryKey: ['test'],
        loadIndex: async () => ({ status: 200, data: Array.from({ length: 70 }, (_, i) => i) }),
        loadItems: async (entries) => {
          requestedSlices.push([entries[0]!, entries.length]);
          if (entries[0]! < 32) return undefined;
          return { status: 200, data: ['a', 'a', 'b'].map((_id) => ({ _id: _id + entries[0] })) };
        },
      }),
    { wrapper },
  );
  const ids = () => result.current.items?.map(({ _id }) => _id);
  await waitFor(() => expect(ids()).toEqual(['a32', 'b32']));
  await act(async () => result.current.loadMore());
  await waitFor(() => expect(ids()).toHaveLength(4));
  await act(async () => result.current.loadMore());
  await waitFor(() => expect(result.current.state).toBe('end'));
  expect(requestedSlices).toEqual([
    [0, 16],
    [16, 16],
    [32, 16],
    [48, 16],
    [64, 6],
  ]);
});

test.each([
  ['gets no response', undefined],
  ['gets a server error', { status: 500 }],
])('the list offers a retry if every request for products %s', async (label, response) => {
  const loadItems = jest.fn<Promise<ServiceResponse<{ _id: string }[]> | undefined>, []>();
  loadItems.mockResolvedValue(response);
  const { result } = await renderHook(
    () =>
      useIndexedItems<number>({
        queryKey: [label],
        loadIndex: async () => ({ status: 200, data: [1] }),
        loadItems,
      }),
    { wrapper },
  );
  await waitFor(() => expect(result.current.state).toBe('failed'));
  loadItems.mockResolvedValue({ status: 200, data: [{ _id: 'a' }] });
  await act(async () => result.current.retry());
  await waitFor(() => expect(result.current.items).toHaveLength(1));
});
