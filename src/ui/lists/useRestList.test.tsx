import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { useRestList } from './useRestList';

const page = (ids: string, next?: number) => ({ items: [...ids].map((_id) => ({ _id })), next });

async function open(load: jest.Mock, known?: string) {
  const client = new QueryClient({
    defaultOptions: { queries: { gcTime: Number.POSITIVE_INFINITY, retry: false } },
  });
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={client}>{children}</QueryClientProvider>
  );
  const rows = known && page(known).items;
  const { result, rerender } = await renderHook(
    ({ filter }: { filter: string }) =>
      useRestList<{ _id: string }>({
        queryKey: [filter],
        load: (next) => load(next, filter),
        known: rows || undefined,
      }),
    { wrapper, initialProps: { filter: 'all' } },
  );
  return {
    list: () => result.current,
    shows: (ids: string | undefined, state: string) =>
      waitFor(() =>
        expect([
          result.current.items?.map(({ _id }) => _id).join(''),
          result.current.state,
        ]).toEqual([ids, state]),
      ),
    choose: (filter: string) => rerender({ filter }),
    asked: () => load.mock.calls.map(([next]) => next),
  };
}

test('asks for each page once, and for one that failed when the buyer says so', async () => {
  const load = jest
    .fn()
    .mockResolvedValueOnce(page('ab', 32))
    .mockResolvedValueOnce(undefined)
    .mockResolvedValueOnce(page('bc', 0));
  const { list, shows, asked } = await open(load);
  await shows('ab', 'more');
  await act(async () => {
    list().loadMore();
    list().loadMore();
  });
  await shows('ab', 'failed');
  await act(async () => list().loadMore());
  expect(asked()).toEqual([undefined, 32]);

  await act(async () => list().retry());
  await shows('abc', 'end');
  await act(async () => list().loadMore());
  expect(asked()).toEqual([undefined, 32, 32]);
});

test('who reaches the end while the list is loaded anew gets the next page after that', async () => {
  let answer = (_page: object) => {};
  const load = jest
    .fn()
    .mockResolvedValueOnce(page('ab', 32))
    .mockReturnValueOnce(
      new Promise((resolve) => {
        answer = resolve;
      }),
    )
    .mockResolvedValueOnce(page('cd'));
  const { list, shows, asked } = await open(load);
  await shows('ab', 'more');
  await act(async () => void list().refresh());
  await waitFor(() => expect(list().isRefreshing).toBe(true));
  await act(async () => void list().loadMore());
  expect(asked()).toEqual([undefined, undefined]);
  await act(async () => answer(page('xa', 32)));
  await shows('xacd', 'end');
});

test('goes on by itself until there is something to show', async () => {
  const load = jest.fn().mockResolvedValueOnce(page('', 24)).mockResolvedValueOnce(page('a'));
  const { shows, asked } = await open(load);
  await shows('a', 'end');
  expect(asked()).toEqual([undefined, 24]);
});

test('without an answer there is no empty list', async () => {
  const load = jest.fn().mockResolvedValueOnce(undefined).mockResolvedValueOnce(page(''));
  const { list, shows } = await open(load);
  await shows(undefined, 'failed');
  await act(async () => list().retry());
  await shows('', 'end');
});

test('an answer for another filter changes nothing', async () => {
  let answer = (_page: object) => {};
  const load = jest.fn((_next, filter) =>
    filter === 'all'
      ? new Promise((resolve) => {
          answer = resolve;
        })
      : Promise.resolve(page('b')),
  );
  const { shows, choose } = await open(load);
  await shows(undefined, 'loading');
  await choose('some');
  await shows('b', 'end');
  await act(async () => answer(page('a')));
  await shows('b', 'end');
});

test('rows at hand come first, and once', async () => {
  const { shows } = await open(jest.fn().mockResolvedValue(page('abc')), 'b');
  await shows('b', 'loading');
  await shows('bac', 'end');
});

test('a pull loads all of it anew', async () => {
  const load = jest.fn().mockResolvedValueOnce(page('ab')).mockResolvedValueOnce(page('c'));
  const { list, shows } = await open(load);
  await shows('ab', 'end');
  await act(async () => void list().refresh());
  await shows('c', 'end');
});
