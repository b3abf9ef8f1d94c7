/*
 * Opens the router against a local test backend and checks what leaves the app: the `queryType` of
 * each search, the deleted suggestion, and the route and params after a tap. Rules and flags are
 * set on the backend before the action that reads them, because the screen takes its answers from
 * there. The later tests need less: one calls `completeSearchMission` directly with spies, and one
 * renders the banner alone.
 */
import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import { press } from '../platform/pressInTest';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { completeSearchMission } from './completeSearchMission';
import { NonSignUpUserForSearchBanner } from './NonSignUpUserForSearchBanner';
import { SearchScreenRouter } from './SearchScreenRouter';

const backend = testBackend();

/**
 * Wraps `data` in the envelope with `status` and `data`. Autocomplete answers with a bare array,
 * so the first test adds that rule without this helper.
 */
const respondWith = (path: string, data: unknown) =>
  backend.callLocalApi('rules', { path, body: { status: 200, data } });
/**
 * React Navigation can't go to a name that isn't registered, so the screens that the taps lead to
 * are listed here.
 */
const targets = { BrandDealScreen: null, ProductDetailScreen: null, WebviewScreen: null };
const open = (params?: object) =>
  openScreen({ Home: null, SearchScreen: SearchScreenRouter, ...targets }, 'SearchScreen', params);

test('tells the backend how each search was started, and which suggestion was deleted', async () => {
  const suggested = [
    { name: '꿀사과즙', type: 'product' },
    { name: '사과즙', type: 'history' },
    { name: '풋사과', type: 'history' },
  ];
  // Each search gets these related queries. `텀블러` is tapped as one of them at the end of the test.
  await respondWith('/items/associated-search-query', ['원피스', '텀블러']);
  await signInForTest(backend);
  await open();
  // Pressing a search turns autocomplete off, so the focus event must come before the new text.
  const type = (text: string) => {
    fireEvent(screen.getByLabelText('검색어'), 'focus');
    fireEvent.changeText(screen.getByLabelText('검색어'), text);
  };
  const searches = async (times: number): Promise<Record<string, unknown>> => {
    const requests = await backend.waitForRequests('/bff/graphql');
    const bodies = requests.map(({ body }) => body as { variables: Record<string, unknown> });
    // Other GraphQL operations use the same path. Only requests with a `queryType` variable count
    // as searches.
    const searchRequests = bodies.filter(({ variables }) => variables.queryType);
    // Asks again until enough searches have arrived, then returns the newest. The count includes
    // earlier searches, so the calls below pass 1 to 5.
    return searchRequests.length < times ? searches(times) : searchRequests.at(-1)!.variables;
  };
  /** Waits for the result. After that, the history contains the query. */
  const lastSearch = async (times: number) => {
    const variables = await act(() => searches(times));
    await waitFor(() => expect(Boolean(screen.queryByLabelText('검색 중'))).toBe(false));
    return variables;
  };
  await screen.findByText('브랜드 특가');
  await screen.findByLabelText('주미보 추천 검색어 0');
  // No result is shown yet, so this `원피스` is a recommended query and not a related one, although
  // both lists contain it.
  await press('원피스');
  expect(await lastSearch(1)).toMatchObject({ queryType: 'popular' });
  await backend.callLocalApi('rules', { path: '/keyword/autocomplete', body: suggested });
  type('사과');
  await press('풋사과 삭제');
  // The row must be gone at once, before the test looks at the delete request.
  expect(screen.queryByText('풋사과')).toBeNull();
  const deleted = await backend.waitForRequests('/items/delete/search-history');
  expect(deleted.map(({ body }) => body)).toEqual([
    { queryToDelete: '풋사과', type: 'deleteSelectedQuery' },
  ]);
  // The same text is tapped twice in this test. Here it is a suggestion of type "history", which
  // gives `autocompleteHistory`. Further down it is tapped in the search history, which gives
  // `history`.
  await press('사과즙');
  expect(await lastSearch(2)).toMatchObject({
    query: '사과즙',
    queryType: 'autocompleteHistory',
  });
  type('사과');
  await press('꿀사과즙');
  expect(await lastSearch(3)).toMatchObject({
    query: '꿀사과즙',
    queryType: 'autocomplete',
  });
  await press('사과즙');
  expect(await lastSearch(4)).toMatchObject({ query: '사과즙', queryType: 'history' });
  await press('텀블러');
  expect(await lastSearch(5)).toMatchObject({ query: '텀블러', queryType: 'associated' });
  const [product] = await screen.findAllByTestId('product-card');
  // The asynchronous `act` lets the navigation finish before the current route is read.
  await act(async () => fireEvent.press(product!));
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ProductDetailScreen',
    params: { query: '텀블러', searchId: expect.any(String) },
  });
  // Set to true here, so that the false below must come from leaving the search.
  UserStore.setIsSafeSearchOff(true);
  await act(async () => navigationRef.dispatch(StackActions.popToTop()));
  expect(UserStore.isSafeSearchOff).toBe(false);
});

test('hides brand deals and recently viewed products if the search was opened from the summer sale', async () => {
  await signInForTest(backend, { phoneNumber: '01088889999' });
  await open({ isFrom: 'SummerBlackFriday' });
  // The recommended queries must be visible first. On a screen that hasn't loaded, the checks for
  // missing titles would pass without proving anything.
  await screen.findByText('주미보 추천 검색어');
  for (const title of ['브랜드 특가', '최근 본 상품']) expect(screen.queryByText(title)).toBeNull();
});

test.each([
  ['SearchScreen', false],
  ['SearchScreenV2', true],
])('%s opens the page of the tapped brand or product', async (_label, isV2) => {
  // The router picks the screen from this flag, so it is set before the screen opens.
  await backend.simulate('flags', { flags: { 'brand-deal-v2': isV2 } });
  const toggles = [{ testName: 'repurchaseItems0422', abRatio: [0, 100], minLength: 2 }];
  await backend.simulate('toggles', { toggles });
  await respondWith('/orders/repurchase-recommended-products', [
    { _id: 'apple', title: '꿀사과' },
    { _id: 'pear', title: '나주배' },
  ]);
  await signInForTest(backend);
  await UserStore.loadToggles();
  await open();
  await press('나주배');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ProductDetailScreen',
    params: {
      itemId: 'pear',
      enteringComponent: 'Home_Search_RepurchasedItems',
      isFrom: 'Home_Search_RepurchasedItems',
    },
  });
  await act(async () => navigationRef.goBack());
  // Takes the expected brand from the backend, so the test doesn't depend on fixed names. Both
  // screens must pass on the same `_id`, although `SearchScreenV2` loads its deals with GraphQL.
  const brands = (await BackendApis.getBrandDealTypeQuery({}))!;
  const { _id, brandName } = brands.at(-1)!;
  await press(brandName);
  const from = 'BrandDealSearchScreen';
  const label = { enteringComponent: from, isFrom: from, journeyBlock: from };
  expect(navigationRef.getCurrentRoute()).toMatchObject(
    isV2
      ? {
          name: 'WebviewScreen',
          params: { ...label, id: _id, url: '/deals/brand-deal', webviewPrefixType: 'shop' },
        }
      : { name: 'BrandDealScreen', params: { ...label, initialBrandDealId: _id } },
  );
});

// The last two columns are the complete call lists of the two spies. An empty list means that the
// request must not be sent.
test.each([
  [
    'completes a mission with `referenceId`',
    { referenceId: 'mission' },
    [[{ referenceId: 'mission', source: 'MISSION' }]],
    [],
  ],
  [
    'completes a mission without `referenceId`',
    { isGrovioSearchMission: true },
    [],
    [['searchMissionClearedAt']],
  ],
  ['completes nothing without a mission', {}, [], []],
])('a search %s', (_label, params, mission, date) => {
  const alertSpy = jest
    .spyOn(BackendApis, 'patchGrovioV2SearchMissionComplete')
    .mockResolvedValue({} as never);
  const updateSpy = jest
    .spyOn(BackendApis, 'grovioUpdatelastUpdatedAt')
    .mockResolvedValue({} as never);
  completeSearchMission(params as never);
  expect([alertSpy.mock.calls, updateSpy.mock.calls]).toEqual([mission, date]);
});

test.each([
  ['NonSignUpUserGrovio', '무료 농장 시작하기', [1, 0]],
  ['NonSignUpUserCoupon', '쿠폰 받고 시작하기', [0, 1]],
] as const)('the banner `%s` opens its sign-up offer', async (type, label, expectedText) => {
  UserStore.changeUserInfo({ needsLogin: true });
  const farm = jest.fn();
  const sheet = jest.fn();
  const Banner = () => (
    <NonSignUpUserForSearchBanner
      setModalVisible={sheet}
      setShowGrovioSignUpModal={farm}
      type={type}
    />
  );
  await openScreen({ Page: Banner });
  fireEvent.press(screen.getByLabelText(label));
  // The order is farm, then sheet: `[1, 0]` means that only the farm offer was opened, and once.
  expect([farm, sheet].map(({ mock }) => mock.calls.length)).toEqual(expectedText);
});
