import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { graphql, RelayEnvironmentProvider } from 'react-relay';
import { Environment, Network, RecordSource, Store, type Variables } from 'relay-runtime';
import { mockDate } from '../../../backend/mockDate';
import { noteBackground, noteForeground } from '../../stores/sync/resume';
import { useRelayQuery } from '../useRelayQuery';
import type { useRelayListTest_catalog$key } from './__generated__/useRelayListTest_catalog.graphql';
import type { useRelayListTestPageQuery } from './__generated__/useRelayListTestPageQuery.graphql';
import type { useRelayListTestQuery } from './__generated__/useRelayListTestQuery.graphql';
import { usePaginationFragment } from './usePaginationFragment';
import { type Connection, useRelayList } from './useRelayList';

const isShown = ({ _id }: { _id: string }) => _id !== '-';
function useCards(tab: string, fetchPolicy?: 'store-and-network') {
  const answer = useRelayQuery<useRelayListTestQuery>(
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
    answer.data?.catalogByDeal ?? null,
  );
  return useRelayList({
    ...paging,
    answer,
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

const createEnvironment = (ask: jest.Mock) =>
  new Environment({
    network: Network.create((_request, variables) => ask(variables)),
    store: new Store(new RecordSource()),
  });

async function open(
  ask: jest.Mock,
  environment = createEnvironment(ask),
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
    choose: (tab: string) => rerender({ tab }),
    close: unmount,
    shows: (ids: string | undefined, state: string) =>
      waitFor(() =>
        expect([
          result.current.items?.map(({ _id }) => _id).join(''),
          result.current.state,
        ]).toEqual([ids, state]),
      ),
  };
}

// Relay writes down every failure.
beforeEach(() => jest.spyOn(console, 'error').mockImplementation(() => {}));
afterEach(() => mockDate(0));

test('asks for each page once, and for what failed when the buyer says so', async () => {
  const ask = jest
    .fn()
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValueOnce(first('now', 'a-b', true))
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValueOnce(next('now', 'c'));
  const { list, shows } = await open(ask);
  await shows(undefined, 'failed');
  await act(async () => list().retry());
  await shows('ab', 'more');
  await act(async () => {
    list().loadMore();
    list().loadMore();
  });
  await shows('ab', 'failed');
  await act(async () => list().loadMore());
  expect(ask).toHaveBeenCalledTimes(3);

  await act(async () => list().retry());
  await shows('abc', 'end');
  await act(async () => list().loadMore());
  expect(ask).toHaveBeenCalledTimes(4);
});

test('an answer for another filter changes nothing, and one that is known is shown at once', async () => {
  let answer = (_page: object) => {};
  const ask = jest.fn(({ tab }: Variables) =>
    tab === 'now'
      ? new Promise((resolve) => {
          answer = resolve;
        })
      : Promise.resolve(first('next', 'b')),
  );
  const { shows, choose } = await open(ask);
  await shows(undefined, 'loading');
  await choose('next');
  await shows('b', 'end');
  await act(async () => answer(first('now', 'a')));
  await shows('b', 'end');

  await choose('now');
  await shows('a', 'end');
  expect(ask).toHaveBeenCalledTimes(2);
});

test('goes on by itself until there is something to show', async () => {
  const ask = jest
    .fn()
    .mockResolvedValueOnce(first('now', '-', true))
    .mockResolvedValueOnce(next('now', '', true))
    .mockResolvedValueOnce(next('now', 'a'));
  const { shows } = await open(ask);
  await shows('a', 'end');
  expect(ask).toHaveBeenCalledTimes(3);
});

test('ends without a row when page after page has none', async () => {
  const ask = jest.fn(async ({ id }: Variables) => (id ? next : first)('now', '-', true));
  const environment = createEnvironment(ask);
  const { shows, close } = await open(ask, environment);
  await shows('', 'end');
  const { length } = ask.mock.calls;
  // Relay asks for no next page while it loads the known ones anew.
  await close();
  const again = await open(ask, environment, 'store-and-network');
  await again.shows('', 'end');
  expect(ask.mock.calls.length).toBeLessThanOrEqual(2 * length);
});

test('a list that the answer lacks is no empty list', async () => {
  const ask = jest
    .fn()
    .mockResolvedValueOnce({ data: { catalogByDeal: null } })
    .mockResolvedValueOnce(first('now', ''));
  const { list, shows } = await open(ask);
  await shows(undefined, 'failed');
  await act(async () => list().retry());
  await shows('', 'end');
});

test.each([
  ['all others in one', 26, 2],
  ['the others as the server divides them', 8, 4],
])('after a long absence a list gets its first page and %s', async (_others, most, questions) => {
  const alphabet = 'abcdefghijklmnopqrstuvwxyz';
  const ask = jest.fn(async ({ id, first: count = 2, after = '' }: Variables) => {
    const start = alphabet.indexOf(after) + (after ? 1 : 0);
    const page = alphabet.slice(start, start + Math.min(count, most));
    return (id ? next : first)('now', page, !page.endsWith('z'));
  });
  const { list, shows } = await open(ask);
  for (let length = 2; length <= 20; length += 2) {
    await shows(alphabet.slice(0, length), 'more');
    if (length < 20) await act(async () => list().loadMore());
  }
  ask.mockClear();
  await act(async () => {
    noteBackground();
    mockDate(3_600_000);
    await noteForeground();
  });
  await waitFor(() => expect(ask).toHaveBeenCalledTimes(questions));
  await shows(alphabet.slice(0, 20), 'more');
  await act(async () => list().loadMore());
  await shows(alphabet.slice(0, 22), 'more');
  expect(ask).toHaveBeenCalledTimes(questions + 1);
});
