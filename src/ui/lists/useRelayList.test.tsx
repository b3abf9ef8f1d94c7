import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { graphql, RelayEnvironmentProvider } from 'react-relay';
import { Environment, Network, RecordSource, Store, type Variables } from 'relay-runtime';
import { setDateOffset } from '../../../backend/setDateOffset';
import { handleAppForeground, recordAppBackground } from '../../stores/sync/resume';
import { useRelayQuery } from '../loading/useRelayQuery';
import type { useRelayListTest_catalog$key } from './__generated__/useRelayListTest_catalog.graphql';
import type { useRelayListTestPageQuery } from './__generated__/useRelayListTestPageQuery.graphql';
import type { useRelayListTestQuery } from './__generated__/useRelayListTestQuery.graphql';
import { usePaginationFragment } from './usePaginationFragment';
import { type Connection, useRelayList } from './useRelayList';

const isShown = ({ _id }: { _id: string }) => _id !== '-';
function useCards(tab: string, fetchPolicy?: 'store-and-network') {
  const query = useRelayQuery<useRelayListTestQuery>(
    graphql`
      query useRelayListTestQuery($tab: String!) {
        catalogByDeal(dealType: "timeDeal", displayVersion: $tab) {
          ...useRelayListTest_catalog
        }
      }
    `,
    { tab },
    { fetchPolicy },
  );
  const { data, ...paging } = usePaginationFragment<
    useRelayListTestPageQuery,
    useRelayListTest_catalog$key
  >(
    graphql`
      fragment useRelayListTest_catalog on DealCatalog
      @argumentDefinitions(first: { type: "Int", defaultValue: 2 }, after: { type: "String" })
      @refetchable(queryName: "useRelayListTestPageQuery") {
        cards(first: $first, after: $after) @connection(key: "useRelayListTest_cards") {
          edges {
            node {
              _id
            }
          }
        }
      }
    `,
    query.data?.catalogByDeal ?? null,
  );
  return useRelayList({
    ...paging,
    query,
    connection: data?.cards as Connection<{ _id: string }> | undefined,
    pageSize: 2,
    isShown,
  });
}

const cards = (ids: string, hasNextPage = false) => ({
  edges: [...ids].map((_id) => ({
    cursor: _id,
    node: { __typename: 'ProductCatalogCard', id: _id, _id },
  })),
  pageInfo: { endCursor: ids.at(-1), hasNextPage },
});
const first = (id: string, ids: string, hasNextPage?: boolean) => ({
  data: { catalogByDeal: { id, cards: cards(ids, hasNextPage) } },
});
const next = (id: string, ids: string, hasNextPage?: boolean) => ({
  data: { node: { __typename: 'DealCatalog', id, cards: cards(ids, hasNextPage) } },
});

const createEnvironment = (fetchPage: jest.Mock) =>
  new Environment({
    network: Network.create((_request, variables) => fetchPage(variables)),
    store: new Store(new RecordSource()),
  });

async function open(
  fetchPage: jest.Mock,
  environment = createEnvironment(fetchPage),
  fetchPolicy?: 'store-and-network',
) {
  const wrapper = ({ children }: { children: ReactNode }) => (
    <RelayEnvironmentProvider environment={environment}>{children}</RelayEnvironmentProvider>
  );
  const { result, rerender, unmount } = await renderHook(
    ({ tab }: { tab: string }) => useCards(tab, fetchPolicy),
    {
      wrapper,
      initialProps: { tab: 'now' },
    },
  );
  return {
    list: () => result.current,
    selectTab: (tab: string) => rerender({ tab }),
    close: unmount,
    expectList: (ids: string | undefined, state: string) =>
      waitFor(() =>
        expect([
          result.current.items?.map(({ _id }) => _id).join(''),
          result.current.state,
        ]).toEqual([ids, state]),
      ),
  };
}

// Hides the errors that Relay logs for failed requests.
beforeEach(() => jest.spyOn(console, 'error').mockImplementation(() => {}));
afterEach(() => setDateOffset(0));

test('requests a page again only after a failure', async () => {
  const fetchPage = jest
    .fn()
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValueOnce(first('now', 'a-b', true))
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValueOnce(next('now', 'c'));
  const { list, expectList } = await open(fetchPage);
  await expectList(undefined, 'failed');
  await act(async () => list().retry());
  await expectList('ab', 'more');
  await act(async () => {
    list().loadMore();
    list().loadMore();
  });
  await expectList('ab', 'failed');
  await act(async () => list().loadMore());
  expect(fetchPage).toHaveBeenCalledTimes(3);

  await act(async () => list().retry());
  await expectList('abc', 'end');
  await act(async () => list().loadMore());
  expect(fetchPage).toHaveBeenCalledTimes(4);
});

test('ignores a late response for another filter', async () => {
  let query = (_page: object) => {};
  const fetchPage = jest.fn(({ tab }: Variables) =>
    tab === 'now'
      ? new Promise((resolve) => {
          query = resolve;
        })
      : Promise.resolve(first('next', 'b')),
  );
  const { expectList, selectTab } = await open(fetchPage);
  await expectList(undefined, 'loading');
  await selectTab('next');
  await expectList('b', 'end');
  await act(async () => query(first('now', 'a')));
  await expectList('b', 'end');

  await selectTab('now');
  await expectList('a', 'end');
  expect(fetchPage).toHaveBeenCalledTimes(2);
});

test('skips pages without visible rows', async () => {
  const fetchPage = jest
    .fn()
    .mockResolvedValueOnce(first('now', '-', true))
    .mockResolvedValueOnce(next('now', '', true))
    .mockResolvedValueOnce(next('now', 'a'));
  const { expectList } = await open(fetchPage);
  await expectList('a', 'end');
  expect(fetchPage).toHaveBeenCalledTimes(3);
});

test('stops loading after many pages without visible rows', async () => {
  const fetchPage = jest.fn(async ({ id }: Variables) => (id ? next : first)('now', '-', true));
  const environment = createEnvironment(fetchPage);
  const { expectList, close } = await open(fetchPage, environment);
  await expectList('', 'end');
  const { length } = fetchPage.mock.calls;
  // The reopened list starts by refetching its first page. During this refetch, Relay can't load the next page.
  await close();
  const reopened = await open(fetchPage, environment, 'store-and-network');
  await reopened.expectList('', 'end');
  expect(fetchPage.mock.calls.length).toBeLessThanOrEqual(2 * length);
});

test('fails if the response lacks the list', async () => {
  const fetchPage = jest
    .fn()
    .mockResolvedValueOnce({ data: { catalogByDeal: null } })
    .mockResolvedValueOnce(first('now', ''));
  const { list, expectList } = await open(fetchPage);
  await expectList(undefined, 'failed');
  await act(async () => list().retry());
  await expectList('', 'end');
});

test.each([
  ['two requests', 26, 2],
  ['four requests if the backend limits the page size', 8, 4],
])(
  'after a long time in the background, refetches ten pages in %s',
  async (_others, maxPageSize, requestCount) => {
    const alphabet = 'abcdefghijklmnopqrstuvwxyz';
    const fetchPage = jest.fn(async ({ id, first: count = 2, after = '' }: Variables) => {
      const start = alphabet.indexOf(after) + (after ? 1 : 0);
      const page = alphabet.slice(start, start + Math.min(count, maxPageSize));
      return (id ? next : first)('now', page, !page.endsWith('z'));
    });
    const { list, expectList } = await open(fetchPage);
    for (let length = 2; length <= 20; length += 2) {
      await expectList(alphabet.slice(0, length), 'more');
      if (length < 20) await act(async () => list().loadMore());
    }
    fetchPage.mockClear();
    await act(async () => {
      recordAppBackground();
      setDateOffset(3_600_000);
      await handleAppForeground();
    });
    await waitFor(() => expect(fetchPage).toHaveBeenCalledTimes(requestCount));
    await expectList(alphabet.slice(0, 20), 'more');
    await act(async () => list().loadMore());
    await expectList(alphabet.slice(0, 22), 'more');
    expect(fetchPage).toHaveBeenCalledTimes(requestCount + 1);
  },
);
