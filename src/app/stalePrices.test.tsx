/*
 * Checks that product lists show the right prices while deals end, the app rests in the background
 * or another screen covers the list. The tests move the clock of a local backend, make the app
 * read it, and compare the texts of the cards before and after. The backend also records the
 * requests, so a test can tell a refetch from a change made with data the app already had. Rules
 * that hold, delay or fail responses keep the moments in between observable.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { currentVariantGroupOf } from '../../backend/catalog/variantGroups';
import { assignedDealOf } from '../../backend/deals/dealDefinitions';
import type { Product } from '../../backend/seeds/Product';
import { products } from '../../backend/seeds/productList';
import { sellers } from '../../backend/seeds/sellerList';
import { setDateOffset } from '../../backend/setDateOffset';
import { testBackend } from '../../backend/startTestBackend';
import { CatalogProductList } from '../catalog/CatalogProductList';
import { useRemoveEndedDeals } from '../catalog/price/useRemoveEndedDeals';
import { DailyCheckInCashBackDealScreenRouter } from '../checkin/DailyCheckInCashBackDealScreen';
import { BestDealScreen } from '../deals/best/BestDealScreen';
import { BestDealSeeMoreScreen } from '../deals/best/BestDealSeeMoreScreen';
import { BrandDealScreenV1 } from '../deals/brand/BrandDealScreenV1';
import { TimeDealDisplay } from '../deals/display/TimeDealDisplay';
import { LivingExpensesDealScreen } from '../deals/lists/LivingExpensesDealScreen';
import { LowestPriceDealScreen } from '../deals/lists/LowestPriceDealScreen';
import { TenMinDealScreen } from '../deals/tenMinutes/TenMinDealScreen';
import { GrovioCPMPurchaseScreen } from '../farm/lists/GrovioCPMPurchaseScreen';
import { PriceSortDealScreen } from '../farm/lists/PriceSortDealScreen';
import { ImminentGatherScreen } from '../home/imminent/ImminentGatherScreen';
import { ReviewGatherScreen } from '../home/imminent/ReviewGatherScreen';
import { VisitedItemHorizontalComponent } from '../myinfo/VisitedItemHorizontalComponent';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { pause } from '../platform/pause';
import { press } from '../platform/pressInTest';
import { ReviewExperienceTab } from '../reviews/programme/ReviewExperienceTab';
import { SellerItemsScreen } from '../sellers/SellerItemsScreen';
import { AuthStore } from '../stores/AuthStore';
import { ItemStore } from '../stores/ItemStore';
import { queryClient } from '../stores/queryClient';
import { readServerClock } from '../stores/serverClock';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { won } from '../text/won';
import { BaseRecyclingList } from '../ui/lists/BaseRecyclingList';
import { handleAppStateChange } from './handleAppStateChange';
import { IsolatedHook } from './IsolatedHook';
import { textOf } from './phoneInTest';

const backend = testBackend();
// The last test shifts the phone's clock, which must not carry over into another test.
afterEach(() => setDateOffset(0));

const Catalogue = () => (
  <CatalogProductList
    detailParams={{ isFrom: 'Home', initialComponent: 'door' }}
    largeCategoryId={-1}
    mediumCategoryId={-1}
    queryKey="run"
    queryVariables={{}}
  />
);
const RecentlyViewed = () => <VisitedItemHorizontalComponent isViewable />;

/**
 * The price filter drops buttons that are not products, such as tabs. It needs a thousands
 * separator: '12,900원' matches, but '900원' would not.
 */
const cards = () =>
  [...screen.queryAllByTestId('product-card'), ...screen.queryAllByRole('button')]
    .map(textOf)
    .filter((text) => /\d,\d{3}원/.test(text));
/**
 * Names other than 'Cover' go back instead of navigating, so goTo('List') is right only while the
 * cover lies directly on top of the list. Going back returns to the mounted list instead of
 * opening a new one.
 */
const goTo = (name: string) =>
  act(async () => {
    if (name === 'Cover') navigationRef.navigate(name as never);
    else navigationRef.goBack();
  });
/**
 * An entry without a status is a request that has not been answered yet.
 */
const requests = (): Promise<{ path: string; status?: number }[]> =>
  backend.callLocalApi('requests');
/**
 * Polls until no recorded request lacks a status. The loop needs no body, because each check
 * awaits the backend. It would not return while a response is held, so rules that hold one are
 * cleared first.
 */
const settle = () =>
  act(async () => {
    while ((await requests()).some(({ status }) => status === undefined));
  });
/**
 * Counts product requests. Reading the server's time or recording a visit matches neither word, so
 * these don't distort the comparisons.
 */
const countRequests = async () =>
  (await requests()).filter(({ path }) => /graphql|items/.test(path)).length;
/** Puts the app in the background and resumes it at `now`. Changes only the backend's clock, not the phone's. */
async function resumeAt(now: string) {
  // Goes to the background first, so that the time passes while the app is away.
  handleAppStateChange('background');
  await backend.simulate('clock', { now });
  await act(async () => {
    handleAppStateChange('active');
    // Fetches the server time before the test makes requests fail.
    await readServerClock(true);
  });
  await settle();
}

// The optional third entry holds the route parameters of the screen.
test.each<[string, ComponentType, object?]>([
  ['GraphQL products', Catalogue],
  ['REST products', BestDealSeeMoreScreen, { largeCategoryId: 2 }],
  ['bestsellers', BestDealScreen],
  ['recently viewed products', RecentlyViewed],
])(
  'a list of %s has current prices when the user returns to it the next day',
  async (_from, List, params = {}) => {
    await backend.simulate('clock', { now: '2030-01-01T21:05:00+09:00' });
    await signInForTest(backend);
    await readServerClock();
    await ItemStore.initialLoadDataAssets();
    const { _id: itemId } = products.find(({ title }) => title.includes('강아지 습식캔 24캔'))!;
    // Without a visit, the list of recently viewed products would have no card to compare.
    await backend.call('POST', '/backend/users/visits', { itemId }, AuthStore.token);
    const open = () => openScreen({ List, Cover: null }, 'List', params);
    await open();
    await waitFor(() => expect(cards().length).toBeGreaterThan(0));
    const list = screen.UNSAFE_queryAllByType(BaseRecyclingList)[0];
    // Loads a further page where the list supports it, so that the refetch has to renew more than
    // the first page.
    await act(async () => list?.props.onEndReached?.());
    await settle();
    const cardsYesterday = cards();
    const requestCount = await countRequests();

    await resumeAt('2030-01-01T21:25:00+09:00');
    await goTo('Cover');
    await resumeAt('2030-01-02T05:00:00+09:00');
    // Neither the twenty minutes in the background nor the night under the cover may cause a
    // product request. The refetch is due when the user returns to the list.
    expect(await countRequests()).toBe(requestCount);

    // Makes the first refetch fail. The list must try it, and keep yesterday's cards rather than
    // become empty.
    await backend.callLocalApi('rules', { path: '/*', status: 500, body: {} });
    await goTo('List');
    await waitFor(async () => expect(await countRequests()).toBeGreaterThan(requestCount));
    await settle();
    expect(cards()).toEqual(cardsYesterday);
    await backend.clearRules();
    // Leaves and returns once more, because the failed attempt must not count as a refresh.
    await goTo('Cover');
    await goTo('List');
    await waitFor(() => expect(cards()).not.toEqual(cardsYesterday));
    await settle();
    const cardsToday = cards();
    // An equal length shows that the further page was renewed too and not dropped.
    expect(cardsToday).toHaveLength(cardsYesterday.length);

    screen.unmount();
    // With an empty cache, the reopened list has to load everything again, which gives cards to
    // compare with.
    queryClient.clear();
    await open();
    await waitFor(() => expect(cards().length).toBeGreaterThan(0));
    // The reopened list may hold just its first page, so its cards need to be among the refreshed
    // ones, not equal to them.
    expect(cardsToday).toEqual(expect.arrayContaining(cards()));
  },
);

test('one request refetches a list of REST products after a long time in the background', async () => {
  await backend.simulate('clock', { now: '2030-01-01T21:05:00+09:00' });
  await signInForTest(backend);
  await readServerClock();
  await openScreen({ BestDealSeeMoreScreen }, 'BestDealSeeMoreScreen', { largeCategoryId: 2 });
  await waitFor(() => expect(cards().length).toBeGreaterThan(0));
  await settle();
  const requestCount = await countRequests();
  // 65 minutes have passed since the list was opened.
  await resumeAt('2030-01-01T22:10:00+09:00');
  await waitFor(async () => expect(await countRequests()).toBeGreaterThan(requestCount));
  await settle();
  // Waits for all answers before counting, so that a second request for the same list would show
  // up here.
  expect(await countRequests()).toBe(requestCount + 1);
});

/**
 * Moves the time while the app stays in the foreground. Unlike resumeAt, it doesn't wait for the
 * requests that follow, so a test can look at the list while they are pending.
 */
const setTime = async (now: string) => {
  await backend.simulate('clock', { now });
  await readServerClock(true);
};
/**
 * Turns '02T00:00:05' into '2030-01-02T00:00:05+09:00'.
 */
const toMoment = (time: string) => `2030-01-${time}+09:00`;
const beforeEnd = '2030-01-01T11:50:00+09:00';
/**
 * Five seconds past noon, when the half-day deals used below have ended.
 */
const afterEnd = '2030-01-01T12:00:05+09:00';
/**
 * Takes the expected price from the backend's catalogue, so it doesn't depend on the app's own
 * handling of deals.
 */
const priceAt = (product: Product, time: string) =>
  won(currentVariantGroupOf(product, new Date(time)).minTeamPurchasePrice);
/**
 * Each of these three lists has four moments: when the list opens, when the next deals start, when
 * it is covered and when the app resumes. Between neighbours lies at least one change of deals,
 * here a full hour: 11:50, 12:00:05, 13:00:05, 15:00:05.
 */
const hours = ['01T11:50:00', '01T12:00:05', '01T13:00:05', '01T15:00:05'].map(toMoment);
/**
 * Crosses noon, midnight and noon again.
 */
const halfDays = ['01T11:50:00', '01T12:00:05', '02T00:00:05', '02T13:00:05'].map(toMoment);
/**
 * Crosses midnight at each step.
 */
const days = ['01T22:00:00', '02T00:00:05', '03T00:00:05', '04T08:00:05'].map(toMoment);
/**
 * The longest matching title wins, because a short title can be part of a longer one and would
 * then match the wrong card. Sorting is done on the filtered copy, so the shared product list
 * keeps its order.
 */
const productOnCard = (text: string) =>
  products.filter(({ title }) => text.includes(title)).sort(byTitleLength)[0]!;
const byTitleLength = (a: Product, b: Product) => b.title.length - a.title.length;
const rows = () => cards().map((text) => productOnCard(text).title);
const sellerWithDeals = sellers.find(({ displayName }) => displayName === '루엘린')!;

test.each<[string, ComponentType, object?]>([
  ['teams', ImminentGatherScreen],
  ['reviews', ReviewGatherScreen],
  ['products to review', ReviewExperienceTab],
  ['bestsellers', BestDealScreen],
  ['a ranking', BestDealSeeMoreScreen, { largeCategoryId: 2 }],
  ['brand deals', BrandDealScreenV1],
  ["a seller's deals", SellerItemsScreen, { sellerId: sellerWithDeals._id }],
])(
  'at the full hour, a REST list of %s keeps its products and their prices',
  async (_rows, List, params = {}) => {
    await setTime(beforeEnd);
    await signInForTest(backend);
    await ItemStore.initialLoadDataAssets();
    UserStore.changeUserInfo({
      permanentMarks: { reviewExperienceInfo: { agreedReviewExperience: beforeEnd } },
    });
    await openScreen({ List }, 'List', params);
    await waitFor(() => expect(cards().length).toBeGreaterThan(0));
    await settle();
    const rowsBefore = rows();
    const requestCount = await countRequests();

    await setTime(afterEnd);
    // A request that must not happen can't be awaited, so this gives an unwanted refetch time to
    // start.
    await act(() => pause(1500));
    expect(await countRequests()).toBe(requestCount);
    expect(rows()).toEqual(rowsBefore);
    // Expects the prices from before noon although it is past noon, because these lists were not
    // refetched.
    for (const card of cards()) expect(card).toContain(priceAt(productOnCard(card), beforeEnd));
  },
);

/**
 * How many products a list has already loaded, sent as text in the query or as a number in the
 * body. Zero or a missing value marks the first page: '0' counts as a load of the list, while '20'
 * would be a later page.
 */
interface LoadedCount {
  loadedItemsNum?: string;
  loadNum?: number;
}

// Each row names the path that the list requests and the moments to go through. The cash-back
// screen appears twice because it loads from two paths.
test.each<[string, ComponentType, string, string[]]>([
  ['deals up to a price', PriceSortDealScreen, '/items/deal-items-v3', hours],
  [
    'deals below the price of other shops',
    LowestPriceDealScreen,
    '/items/lowest-price-deal-items',
    hours,
  ],
  ['cash-back deals', DailyCheckInCashBackDealScreenRouter, '/items/deal-items-v2', hours],
  [
    'viewed cash-back deals',
    DailyCheckInCashBackDealScreenRouter,
    '/items/visited-deal-items-v2',
    hours,
  ],
  ['half-day deals', GrovioCPMPurchaseScreen, '/items/deals/half-day-deal', halfDays],
  ['deals for living expenses', LivingExpensesDealScreen, '/items/deal-items-v3', days],
  ['10-minute deals', TenMinDealScreen, '/items/deal-items-v3', days],
  ['brand deals', BrandDealScreenV1, '/items/brand/new-brand-deal-items', days],
])(
  'a list of %s keeps its products until the next deals have loaded, and loads these once, even after it was covered or in the background',
  async (_deals, List, path, [opened, next, covered, resumed]) => {
    /** Counts the requests for the first page. */
    const countLoads = async () =>
      (await backend.callLocalApi(`requests?path=${path}`)).filter(
        ({ query, body }: { query: LoadedCount; body?: LoadedCount }) =>
          !Number(query.loadedItemsNum ?? body?.loadNum ?? 0),
      ).length;
    // Expects the exact count, so a list that loads the same deals twice overshoots it and fails.
    // The check for '마감되었어요' makes sure that no ended deal is left on the screen.
    const waitForLoads = async (count: number) => {
      await waitFor(async () => expect(await countLoads()).toBe(count));
      await waitFor(() => expect(cards().length).toBeGreaterThan(0));
      expect(screen.queryAllByText('마감되었어요')).toEqual([]);
    };
    await setTime(opened!);
    await signInForTest(backend);
    await openScreen({ List, Cover: null }, 'List', {
      enteringComponent: 'Grovio_recommendedProductAd',
    });
    await waitForLoads(1);
    const rowsBefore = rows();
    // Holds the response, so that the list can be examined between the start of the next deals and
    // their arrival.
    await backend.callLocalApi('rules', { path, hold: true });
    await setTime(next!);
    await waitFor(() => backend.waitUntilHeld(path));
    // The request is under way at this point, and the old products must still be there.
    expect(rows()).toEqual(rowsBefore);
    await backend.clearRules();
    await waitForLoads(2);
    await goTo('Cover');
    // The deals change while the list is covered, so the list needs a third load once it is
    // visible again.
    await setTime(covered!);
    await goTo('List');
    await waitForLoads(3);
    await resumeAt(resumed!);
    await waitForLoads(4);
    // waitForLoads stops as soon as the count fits. The pause lets a late duplicate show up before
    // the final count.
    await act(() => pause(1200));
    expect(await countLoads()).toBe(4);
  },
);

test('a cash-back category that is selected again after the full hour loads the current deals', async () => {
  // Query values are text, hence '3' and '0'. The latter limits the count to first pages.
  const countFoodLoads = async () =>
    (await backend.callLocalApi('requests?path=/items/deal-items-v2')).filter(
      ({ query }: { query: { categoryId: string; loadedItemsNum: string } }) =>
        query.categoryId === '3' && query.loadedItemsNum === '0',
    ).length;
  await setTime('2030-01-01T12:56:00+09:00');
  await signInForTest(backend);
  await openScreen({ DailyCheckInCashBackDealScreenRouter });
  await press('식품');
  await waitFor(async () => expect(await countFoodLoads()).toBe(1));
  await settle();
  await press('생활');
  await setTime('2030-01-01T13:01:00+09:00');
  await settle();
  // The full hour has passed while another category was selected, so the hidden one must not have
  // loaded yet.
  expect(await countFoodLoads()).toBe(1);
  await press('식품');
  // Showing the products kept from 12:56 would leave the count at 1.
  await waitFor(async () => expect(await countFoodLoads()).toBe(2));
});

/**
 * Runs useRemoveEndedDeals next to the catalogue, so that deals can end in a list that is already
 * open.
 */
const ListWithDeals = () => (
  <>
    <IsolatedHook use={useRemoveEndedDeals} />
    <Catalogue />
  </>
);
/** Opens a list of GraphQL products, and returns one whose price changes at `end`. */
async function openCatalogue(dealName: RegExp) {
  await signInForTest(backend);
  await ItemStore.initialLoadDataAssets();
  await openScreen({ List: ListWithDeals, Cover: null }, 'List');
  // A product without a deal yields an empty name, which none of the patterns used here matches.
  const isInDeal = (text: string) => dealName.test(assignedDealOf(productOnCard(text))?.name ?? '');
  await waitFor(() => expect(cards().some(isInDeal)).toBe(true));
  await settle();
  const product = productOnCard(cards().find(isInDeal)!);
  // card is a function, so each call reads the text that is on the screen at that time. It gives
  // undefined if the product has left the list.
  return { product, card: () => cards().find((text) => text.includes(product.title)) };
}

test('an open list of GraphQL products shows the regular price when a deal ends, without a request', async () => {
  await setTime(beforeEnd);
  const { product, card } = await openCatalogue(/half-day-part1/);
  expect(card()).toContain(priceAt(product, beforeEnd));
  const countQueries = async () =>
    (await requests()).filter(({ path }) => path.endsWith('graphql')).length;
  const queryCount = await countQueries();

  await setTime(afterEnd);
  await waitFor(() => expect(card()).toContain(priceAt(product, afterEnd)));
  // With no further query, the regular price must come from data that was loaded together with the
  // deal.
  expect(await countQueries()).toBe(queryCount);
});

test('half-day deals keep their prices until the next deals have loaded', async () => {
  const HalfDayDeals = () => (
    <>
      <IsolatedHook use={useRemoveEndedDeals} />
      <TimeDealDisplay enteringComponent="TimeDealScreen" isFrom="TimeDealScreen" />
    </>
  );
  await setTime(beforeEnd);
  await signInForTest(backend);
  await openScreen({ HalfDayDeals });
  await waitFor(() => expect(cards().length).toBeGreaterThan(0));
  await settle();
  const cardsBefore = cards();
  // Keeps the next deals from arriving, so any change within the pause below would come from the
  // app itself.
  await backend.callLocalApi('rules', { path: '/bff/graphql', hold: true });
  await setTime(afterEnd);
  await act(() => pause(2500));
  // Differs from the catalogue above, where the regular price appears without waiting for a
  // response. Here the ended deals stay complete until others replace them.
  expect(cards()).toEqual(cardsBefore);
  await backend.clearRules();
  await waitFor(() => expect(cards()).not.toEqual(cardsBefore));
});

// Both functions take the new time, so the same steps run with the app in the foreground and after
// a stay in the background.
test.each([
  ['the user looks at the list', setTime],
  ['the app is in the background for a long time', resumeAt],
])(
  'if a deal continues after midnight while %s, its price is soon back',
  async (_when, goToTime) => {
    await setTime('2030-01-01T21:00:00+09:00');
    const { product, card } = await openCatalogue(/brand/);
    const rowsBefore = rows();
    // The price at noon is the deal price, because the brand deal is still running then. The check
    // below confirms that the card shows it before midnight.
    const dealPrice = priceAt(product, afterEnd);
    expect(card()).toContain(dealPrice);
    // The deal ends before the response arrives.
    await backend.callLocalApi('rules', { path: '/bff/graphql', delayMs: 1500 });
    await goToTime('2030-01-02T00:00:05+09:00');
    await act(() => pause(1200));
    // Waits for the delayed answer, which has to bring the deal back.
    await settle();
    // Allows one second after the answers, so a price that returns at some later refresh is too
    // late.
    await waitFor(() => expect(card()).toContain(dealPrice), { timeout: 1000 });
    // Ending and restoring the deal must neither remove products nor change their order.
    expect(rows()).toEqual(rowsBefore);
  },
);

test("without the server's time, a phone whose clock is wrong keeps the prices of running deals", async () => {
  const fifteenHours = 15 * 3_600_000;
  const path = '/legacy/api/v1/users/daily-check-in/now';
  // Makes reading the server's time fail, which leaves the app with the phone's clock alone.
  await backend.callLocalApi('rules', { path, status: 503 });
  // Sets the phone fifteen hours ahead: it reads 02:50 on 2 January while the backend is at 11:50
  // on 1 January. By the phone's clock, the deal that ends at noon would be long over.
  setDateOffset(Date.parse(beforeEnd) - Date.now() + fifteenHours);
  await backend.simulate('clock', { now: beforeEnd });
  const { product, card } = await openCatalogue(/half-day-part1/);
  // Gives useRemoveEndedDeals time to act, because a deal removed by mistake might not disappear
  // at once.
  await act(() => pause(2500));
  expect(card()).toContain(priceAt(product, beforeEnd));
});
