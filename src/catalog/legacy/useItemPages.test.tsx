import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { useItemPages } from './useItemPages';

const page = (ids: string[], nextPage?: number) => ({
  status: 200,
  data: ids.map((_id) => ({ _id })),
  nextPage,
});

async function open(load: jest.Mock) {
  const client = new QueryClient({
    defaultOptions: { queries: { gcTime: Number.POSITIVE_INFINITY, retry: false } },
  });
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={client}>{children}</QueryClientProvider>
  );
  const { result } = await renderHook(() => useItemPages({ queryKey: ['deal'], load }), {
    wrapper,
  });
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  return result;
}

test('asks for each page once, and for one that failed again', async () => {
  const load = jest
    .fn()
    .mockResolvedValueOnce(page(['a', 'b'], 32))
    .mockResolvedValueOnce(undefined)
    .mockResolvedValueOnce(page(['c']));
  const pages = await open(load);
  await act(async () => {
    pages.current.loadMore();
    pages.current.loadMore();
  });
  await waitFor(() => expect(pages.current.hasFailed).toBe(true));
  expect(pages.current.items?.map(({ _id }) => _id)).toEqual(['a', 'b']);

  await act(async () => pages.current.loadMore());
  await waitFor(() => expect(pages.current.hasMore).toBe(false));
  expect(pages.current.items?.map(({ _id }) => _id)).toEqual(['a', 'b', 'c']);
  await act(async () => pages.current.loadMore());
  expect(load.mock.calls).toEqual([[0], [32], [32]]);
});

test('goes on by itself until there is something to show', async () => {
  const load = jest
    .fn()
    .mockResolvedValueOnce(page([], 24))
    .mockResolvedValueOnce(page(['a']));
  const pages = await open(load);
  await waitFor(() => expect(pages.current.items).toEqual([expect.objectContaining({ _id: 'a' })]));
  expect(load.mock.calls).toEqual([[0], [24]]);
});

test('an answer without success is no empty list', async () => {
  const load = jest.fn().mockResolvedValueOnce({ data: [] }).mockResolvedValueOnce(page([]));
  const pages = await open(load);
  expect(pages.current).toMatchObject({ items: undefined, hasFailed: true });
  await act(async () => pages.current.loadMore());
  await waitFor(() => expect(pages.current).toMatchObject({ items: [], hasFailed: false }));
});
