import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { useRestList } from './useRestList';

const page = (ids: string, next?: number) => ({ items: [...ids].map((_id) => ({ _id })), next });

async function open(load: jest.Mock, initialRows?: string) {
  const client = new QueryClient({
    defaultOptions: { queries: { gcTime: Number.POSITIVE_INFINITY, retry: false } },
  });
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={client}>{children}</QueryClientProvider>
  );
  const rows = initialRows && page(initialRows).items;
  const { result, rerender } = await renderHook(
    ({ filter, refetchKey }: { filter: string; refetchKey?: number }) =>
      useRestList<{ _id: string }>({
        queryKey: [filter],
        refetchKey,
        load: (next) => load(next, filter),
        initialItems: rows || undefined,
      }),
    { wrapper, initialProps: { filter: 'all', refetchKey: 0 } },
  );
  return {
    list: () => result.current,
    expectList: (ids: string | undefined, state: string) =>
      waitFor(() =>
        expect([
          result.current.items?.map(({ _id }) => _id).join(''),
          result.current.state,
        ]).toEqual([ids, state]),
      ),
    selectFilter: (filter: string) => rerender({ filter }),
    changeRefetchKey: () => rerender({ filter: 'all', refetchKey: 1 }),
    getRequestedPages: () => load.mock.calls.map(([next]) => next),
  };
}

test("`loadMore` doesn't repeat a request that is in flight or has failed", async () => {
  const load = jest
    .fn()
    .mockResolvedValueOnce(page('ab', 32))
    .mockResolvedValueOnce(undefined)
    .mockResolvedValueOnce(page('bc', 0));
  const { list, expectList, getRequestedPages } = await open(load);
  await expectList('ab', 'more');
  await act(async () => {
    list().loadMore();
    list().loadMore();
  });
  await expectList('ab', 'failed');
  await act(async () => list().loadMore());
  expect(getRequestedPages()).toEqual([undefined, 32]);

  await act(async () => list().retry());
  await expectList('abc', 'end');
  await act(async () => list().loadMore());
  expect(getRequestedPages()).toEqual([undefined, 32, 32]);
});

test('waits for a refresh to end before it loads the next page', async () => {
  let resolvePage = (_page: object) => {};
  const load = jest
    .fn()
    .mockResolvedValueOnce(page('ab', 32))
    .mockReturnValueOnce(
      new Promise((resolve) => {
        resolvePage = resolve;
      }),
    )
    .mockResolvedValueOnce(page('cd'));
  const { list, expectList, getRequestedPages } = await open(load);
  await expectList('ab', 'more');
  await act(async () => void list().refresh());
  await waitFor(() => expect(list().isRefreshing).toBe(true));
  await act(async () => void list().loadMore());
  expect(getRequestedPages()).toEqual([undefined, undefined]);
  await act(async () => resolvePage(page('xa', 32)));
  await expectList('xacd', 'end');
});

test.each([
  ['a further page is in flight', false, page('cd')],
  ['the user scrolls down during a refresh', true, page('ab', 32)],
])('a new `refetchKey` refetches the list even if %s', async (_label, isRefreshed, response) => {
  let resolveRequest = (_page: object) => {};
  const load = jest
    .fn()
    .mockResolvedValueOnce(page('ab', 32))
    .mockReturnValueOnce(
      new Promise((resolve) => {
        resolveRequest = resolve;
      }),
    )
    .mockResolvedValue(page('xy'));
  const { list, expectList, changeRefetchKey } = await open(load);
  await expectList('ab', 'more');
  if (isRefreshed) {
    await act(async () => void list().refresh());
    await changeRefetchKey();
  }
  await act(async () => void list().loadMore());
  await changeRefetchKey();
  await act(async () => resolveRequest(response));
  await expectList('xy', 'end');
});

test('skips empty pages', async () => {
  const load = jest.fn().mockResolvedValueOnce(page('', 24)).mockResolvedValueOnce(page('a'));
  const { expectList, getRequestedPages } = await open(load);
  await expectList('a', 'end');
  expect(getRequestedPages()).toEqual([undefined, 24]);
});

test('reports a failure, not an empty list, if there is no response', async () => {
  const load = jest.fn().mockResolvedValueOnce(undefined).mockResolvedValueOnce(page(''));
  const { list, expectList } = await open(load);
  await expectList(undefined, 'failed');
  await act(async () => list().retry());
  await expectList('', 'end');
});

test('ignores the response for a previous filter', async () => {
  let resolvePage = (_page: object) => {};
  const load = jest.fn((_next, filter) =>
    filter === 'all'
      ? new Promise((resolve) => {
          resolvePage = resolve;
        })
      : Promise.resolve(page('b')),
  );
  const { expectList, selectFilter } = await open(load);
  await expectList(undefined, 'loading');
  await selectFilter('some');
  await expectList('b', 'end');
  await act(async () => resolvePage(page('a')));
  await expectList('b', 'end');
});

test('shows initialItems first', async () => {
  const { expectList } = await open(jest.fn().mockResolvedValue(page('abc')), 'b');
  await expectList('b', 'loading');
  await expectList('bac', 'end');
});

test('`refresh` replaces the old rows', async () => {
  const load = jest.fn().mockResolvedValueOnce(page('ab')).mockResolvedValueOnce(page('c'));
  const { list, expectList } = await open(load);
  await expectList('ab', 'end');
  await act(async () => void list().refresh());
  await expectList('c', 'end');
});
