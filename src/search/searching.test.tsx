/*
 * Runs whole searches through the rendered screen and a local backend. The helpers type, submit
 * and wait for product cards, while backend rules delay, hold or break single answers. Requests
 * are counted from the start of a test, so a test that searches again asks for a higher number and
 * reads the last entry. Each test starts signed in.
 */
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { press } from '../platform/pressInTest';
import { queryClient } from '../stores/queryClient';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { SearchScreenRouter } from './SearchScreenRouter';

const backend = testBackend();
beforeEach(() => signInForTest(backend));

const open = async () => {
  await openScreen({ Home: null, SearchScreen: SearchScreenRouter }, 'SearchScreen');
  // The recommended queries show that the search body is mounted and the box can be used.
  await screen.findByText('주미보 추천 검색어');
};
const box = () => screen.getByLabelText('검색어');
const type = (text: string) =>
  act(async () => {
    fireEvent(box(), 'focus');
    fireEvent.changeText(box(), text);
  });
const search = async (text: string) => {
  await type(text);
  await act(async () => fireEvent(box(), 'submitEditing'));
};
/**
 * Compares a boolean, so a failed check prints true or false instead of a rendered element.
 */
const waitUntilGone = (words: string) =>
  waitFor(() => expect(Boolean(screen.queryByText(words))).toBe(false));
/**
 * Looks only inside the first product card, because the same word can also be in the search box or
 * in a list of queries.
 */
const waitForText = (words: string) =>
  waitFor(() => within(screen.getAllByTestId('product-card')[0]!).getByText(new RegExp(words)));

const addRule = (response: object) => backend.callLocalApi('rules', response);
const clearRules = () => backend.call('DELETE', '/__local/rules');
type GraphqlRequest = { query: string; variables: Record<string, unknown> };
/** Waits for `times` requests of a GraphQL operation, and returns their variables. */
const requests = (name: string, times: number) =>
  act(async () => {
    // The first answer can contain too few matching requests, so it asks again until there are
    // enough. The loop has no limit of its own.
    for (;;) {
      const all = (await backend.waitForRequests('/bff/graphql')).map(
        ({ body }) => body as GraphqlRequest,
      );
      // The word boundary keeps out operations whose names merely start with `name`.
      const matching = all.filter(({ query }) => new RegExp(`^query ${name}\\b`).test(query));
      if (matching.length >= times) return matching.map(({ variables }) => variables);
    }
  });
const searches = (times: number) => requests('SearchScreenQuery', times);

test('sends the typed text to the backend unchanged', async () => {
  await open();
  const waitForLastRequest = (path: string, text: string) =>
    waitFor(async () => {
      const requests: { query: object }[] = await backend.callLocalApi(`requests?path=${path}`);
      expect(requests.at(-1)?.query).toEqual({ q: text });
    });
  // Each text breaks if it is handled carelessly: `&` would split the URL parameter, `#` would cut
  // it off, `%` would start an escape sequence, and the outer spaces would be lost by trimming.
  for (const [index, text] of ['A&B', '#', '100% 면', ' 사과 '].entries()) {
    await type(text);
    await waitForLastRequest('/keyword/autocomplete', text);
    await search(text);
    // One search is added in each round, so round 0 waits for 1 request and round 3 for 4.
    expect((await searches(index + 1)).at(-1)).toMatchObject({ query: text, queryType: 'typing' });
    await waitForLastRequest('/items/associated-search-query', text);
  }
});

test('says that nothing was found, and offers other queries', async () => {
  await open();
  await search('뷁뷁');
  await screen.findByText('검색어와 일치하는 상품이 없어요');
  await press('원피스');
  await waitForText('원피스');
  // The tapped query must also appear in the box. The text field is remounted with a new default
  // value for this.
  expect(box().props.defaultValue).toBe('원피스');
});

test('shows an error if a search fails, until a retry or another search succeeds', async () => {
  await open();
  // Covers a lost connection and an error status. The second round starts with a result on the
  // screen, which the error has to replace.
  for (const [word, failure] of Object.entries({
    사과: { drop: true },
    원피스: { status: 500, body: { status: 500 } },
  })) {
    await addRule({ path: '/bff/graphql', ...failure });
    await search(word);
    await screen.findByText('불러오지 못했어요.');
    // The rule must go before the retry, or the retry would fail too.
    await clearRules();
    await press('다시 시도');
    await waitForText(word);
    expect(screen.queryByText('불러오지 못했어요.')).toBeNull();
  }
  // Here only the search operation fails, and a different query ends the error instead of the
  // retry button.
  await addRule({ path: '/bff/graphql', operation: 'SearchScreenQuery', status: 502 });
  await search('사과');
  await screen.findByText('불러오지 못했어요.');
  await clearRules();
  await search('텀블러');
  await waitForText('텀블러');
  expect(screen.queryByText('불러오지 못했어요.')).toBeNull();
});

test('clears the previous search when another service opens the search screen', async () => {
  await open();
  await search('사과');
  await waitForText('사과');
  // The search screen is already open, so only its params change. The router's key goes from
  // `Home_Search_SearchResult,,` to `Drama_Search_SearchResult,,`, which remounts the screen with
  // an empty box.
  await act(async () =>
    navigationRef.navigate(
      ...(['SearchScreen', { enteringComponent: 'DramaPurchaseScreen' }, { pop: true }] as never),
    ),
  );
  await screen.findByText('주미보 추천 검색어');
  expect(box().props.defaultValue).toBe('');
  await search('물티슈');
  expect((await searches(2)).at(-1)).toMatchObject({
    query: '물티슈',
    isFrom: 'Drama_Search_SearchResult',
  });
});

test('ignores stale suggestions', async () => {
  await open();
  const path = '/keyword/autocomplete';
  // Holds back the answer to the first request only, so that it arrives after the second one.
  await addRule({ path, hold: true, times: 1, body: [{ name: '꿀사과', type: 'product' }] });
  await type('사과');
  // Without this wait, the next text would cancel the autocomplete timer, and there would be no
  // first request to become stale.
  await backend.waitUntilHeld(path);
  await type('원피스');
  await waitFor(() => within(screen.getByTestId('suggestions')).getAllByText(/원피스/));
  // Releases the held answer, which must not replace the newer suggestions.
  await clearRules();
  await act(() => backend.waitForRequests(path, 2));
  expect(within(screen.getByTestId('suggestions')).queryAllByText(/사과/)).toEqual([]);
});

test('a running search continues when the user clears or changes the text', async () => {
  await open();
  await addRule({ path: '/bff/graphql', hold: true });
  await search('사과');
  await screen.findByLabelText('검색 중');
  // Clearing the text leaves the Relay query alone, so the result of `사과` still appears after the
  // rule is removed.
  await press('검색어 지우기');
  await type('신');
  await clearRules();
  await waitForText('사과');
  await press('뒤로 가기');
  await screen.findByLabelText('사과 삭제');
  // `신` was typed but never searched, so the history holds one entry.
  expect(screen.getAllByLabelText(/ 삭제$/)).toHaveLength(1);
});

test('shows a sign-up banner in the results, for guests only', async () => {
  await open();
  await search('사과');
  await waitForText('사과');
  expect(screen.queryByLabelText(/시작하기$/)).toBeNull();
  // The result stays open while the user becomes a guest, so the banner has to appear without a
  // new search.
  await act(async () => UserStore.changeUserInfo({ needsLogin: true }));
  await press(/시작하기$/);
  await screen.findByText(/카카오/);
});

test('corrects a typo, and still allows searching the typed text', async () => {
  await open();
  await search('에어프라이아');
  await screen.findByText('에어프라이어(으)로 검색한 결과입니다.');
  // The typed text is searched under its own `queryType`. This time it isn't corrected, so nothing
  // is found.
  await press(/입력하신 에어프라이아/);
  await screen.findByText('검색어와 일치하는 상품이 없어요');
  expect((await searches(2)).at(-1)).toMatchObject({
    query: '에어프라이아',
    queryType: 'originalQuery',
  });
});

test('deletes a query from the history, and shows an error if deleting all queries fails', async () => {
  const alertSpy = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  await open();
  for (const word of ['사과', '원피스', '텀블러']) {
    await search(word);
    await waitForText(word);
  }
  await press('뒤로 가기');
  await press('사과 삭제');
  await waitFor(() => expect(screen.getAllByLabelText(/ 삭제$/).length).toBe(2));
  const path = '/items/delete/search-history';
  // The first deletion must have reached the backend before the failing rule is added, or the rule
  // could hit it.
  await backend.waitForRequests(path);
  await addRule({ path, status: 500, times: 2, body: {} });
  await press('모두삭제');
  // The list disappears although the backend refuses, and the alert tells the user about the
  // failure.
  await waitUntilGone('최근 검색어');
  await waitFor(() =>
    expect(alertSpy.mock.lastCall?.join()).toContain('삭제하는 과정에 문제가 생겼습니다.'),
  );

  await open();
  // Reopening brings back the two queries that the backend still has. `사과` was really deleted and
  // stays away.
  await waitFor(() => expect(screen.getAllByLabelText(/ 삭제$/).length).toBe(2));
});

test('SearchScreenV2 can show a cart button, and opens even if the brand deals fail to load', async () => {
  const flags = { 'brand-deal-v2': true };
  await backend.simulate('flags', { flags });
  await open();
  await screen.findByText('브랜드 특가');
  await type('사과');
  await press('검색');
  await waitForText('사과');
  // Writes the flag into the query cache while the screen is open, so the cart button has to
  // appear without reopening.
  act(() => void queryClient.setQueryData(['variloGateway', 'cart-phase-one'], true));
  await screen.findByLabelText('장바구니');

  const operation = 'SearchScreenV2_BrandDealsV2Query';
  // Breaks only the brand deals. `open` still has to find the recommended queries, which proves
  // that the search is usable without them.
  await addRule({ path: '/bff/graphql', operation, status: 502 });
  await open();
  // One request comes from the first opening. The second shows that the deals were requested again
  // and not taken from the cache.
  expect(await requests(operation, 2)).toHaveLength(2);
  expect(screen.queryByText('브랜드 특가')).toBeNull();
});
