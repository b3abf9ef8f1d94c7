/*
 * Tests `SearchVisit` without a screen. `start` creates a visit, and `completeSearch` splits a
 * search into two steps: it starts the search at once and returns a function that reports the
 * result. This lets a test look at the state between the two, or leave a search running. Each test
 * closes its visits at the end.
 */
import { waitFor } from '@testing-library/react-native';
import { graphql } from 'react-relay';
import { testBackend } from '../../backend/startTestBackend';
import type { SearchScreenParams } from '../navigation/SearchScreenParams';
import { enterAsGuestForTest } from '../stores/signInForTest';
import { completeSearchMission } from './completeSearchMission';
import { SearchVisit } from './SearchVisit';

// The tests don't use the result of this query.
const searchQuery = graphql`
  query SearchVisitTestQuery($query: String!) {
    legacySearch(
      codePushVersion: ""
      isFrom: ""
      queryType: ""
      query: $query
      queryKey: ""
    ) {
      _id
    }
  }
`;

const backend = testBackend();
beforeEach(enterAsGuestForTest);

function start(params: SearchScreenParams = {}) {
  const visit = new SearchVisit({
    searchQuery,
    isFrom: '',
    // Connects the visit to the mission requests, which the last test counts.
    onSearched: () => completeSearchMission(params),
  });
  const completeSearch = (query: string) => {
    visit.onPressSearch(query, 'typing');
    // Keeps this search in a variable, because `visit.search` changes when the next one starts.
    const { search } = visit;
    return () => visit.onComplete(search!, false, null);
  };
  return { visit, completeSearch };
}

test('lists each query once, even if it is searched again', () => {
  const { visit, completeSearch } = start();
  visit.history.recentQueries = ['older', 'b'];
  // The second `a` is already in `sessionQueries`, so it changes neither list and `b` stays first.
  // The older `b` in the history moves to the front instead of appearing twice.
  for (const query of ['a', 'b', 'a']) completeSearch(query)();
  expect(visit.sessionQueries).toEqual(['b', 'a']);
  expect(visit.history.recentQueries).toEqual(['b', 'a', 'older']);
  // Pressing a search also starts the autocomplete timer. Closing cancels it and disposes the
  // Relay query.
  visit.close();
});

test('removes a deleted query from the current visit and from the history', () => {
  const { visit, completeSearch } = start();
  for (const query of ['a', 'b']) completeSearch(query)();
  visit.handleDelete('deleteSelectedQuery', 'a');
  expect(visit.sessionQueries).toEqual(['b']);
  expect(visit.history.recentQueries).toEqual(['b']);
  visit.close();
});

test("a deleted query doesn't reappear on the next visit, even if the backend still returns it", async () => {
  const path = '/items/recent-search';
  await backend.callLocalApi('rules', { path, body: { status: 200, data: ['secret', 'older'] } });
  const { visit } = start();
  await visit.history.load();
  visit.handleDelete('deleteSelectedQuery', 'secret');
  visit.close();
  // The rule still returns `secret` for the second visit, so the deletion must outlast the first
  // `SearchVisit`. The new query goes before the loaded ones.
  const { visit: next, completeSearch } = start();
  completeSearch('new')();
  await next.history.load();
  expect(next.history.recentQueries).toEqual(['new', 'older']);
  next.close();
});

test('shows related queries only for the current result', async () => {
  const { visit, completeSearch } = start();
  // Applies to one request only: the related queries of `a` arrive late, and the next search gets
  // the normal answer.
  await backend.callLocalApi('rules', {
    path: '/items/associated-search-query',
    delayMs: 300,
    body: { status: 200, data: ['late'] },
    times: 1,
  });
  completeSearch('a')();
  expect(visit.associatedQueries).toBeUndefined();
  await waitFor(() => expect(visit.associatedQueries).toEqual(['late']));

  // `원피스` is only started here. The shown result still belongs to `a`, so its related queries
  // stay.
  const complete = completeSearch('원피스');
  expect(visit.associatedQueries).toEqual(['late']);
  complete();
  // Nothing was awaited since the search started, so its related queries can't have arrived.
  // `undefined` shows that the old list isn't reused for the new result.
  expect(visit.associatedQueries).toBeUndefined();
  await waitFor(() => expect(visit.associatedQueries?.length).toBeGreaterThan(0));
  expect(visit.associatedQueries).not.toContain('late');
  visit.close();
});

test('ignores an empty query and keeps the result', () => {
  const { visit, completeSearch } = start();
  completeSearch('a')();
  const { search, result } = visit;
  // Clears the text, but returns before the old Relay query is disposed, so the shown result keeps
  // its data.
  visit.onPressSearch('', 'typing');
  expect(visit).toMatchObject({ isSearching: false, result });
  expect(visit.search).toBe(search);
  visit.close();
});

test('`goBack` clears the search result, and returns `false` if there is none', () => {
  const { visit, completeSearch } = start();
  completeSearch('a')();
  // `b` is left running, so `goBack` has to reset both the result of `a` and `isSearching`.
  completeSearch('b');
  expect(visit.goBack()).toBe(true);
  expect(visit).toMatchObject({ query: '', isSearching: false, result: null });
  expect(visit.goBack()).toBe(false);
  visit.close();
});

// The first case sets both params and expects the path for `referenceId`, which takes priority.
test.each([
  [
    'a mission with `referenceId`',
    { referenceId: 'm', isGrovioSearchMission: true },
    '/api/v1/searching/complete',
  ],
  ['a mission without `referenceId`', { isGrovioSearchMission: true }, '/games/update/update-date'],
])('each search reports the completion of %s', async (_label, params, path) => {
  const { visit, completeSearch } = start(params);
  // Three reports are expected for two different queries: a repeated search isn't listed again,
  // but it still counts for the mission.
  for (const query of ['a', 'b', 'a']) completeSearch(query)();
  await waitFor(async () =>
    expect(await backend.callLocalApi(`requests?path=${path}`)).toHaveLength(3),
  );
  visit.close();
});
