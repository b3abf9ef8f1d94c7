import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentProps, ComponentType } from 'react';
import { fixtureProducts } from '../../backend/seeds/productList';
import { testBackend } from '../../backend/startTestBackend';
import type { AnalyticsCore } from '../analytics/AnalyticsCore';
import { AppAnalyticsProvider } from '../analytics/AppAnalyticsProvider';
import { ProductImpressionProvider } from '../analytics/ProductImpressionProvider';
import { CatalogProductList } from '../catalog/CatalogProductList';
import { ProductImpression } from '../catalog/ProductImpression';
import { TenMinDealScreen } from '../deals/tenMinutes/TenMinDealScreen';
import { CertainItemScreen } from '../deals/themes/CertainItemScreen';
import { TimeDealScreen } from '../deals/time/TimeDealScreen';
import { openScreen } from '../navigation/screensInTest';
import { press } from '../platform/pressInTest';
import { SearchScreenRouter } from '../search/SearchScreenRouter';
import { AuthStore } from '../stores/AuthStore';
import { ItemStore } from '../stores/ItemStore';
import { signInForTest } from '../stores/signInForTest';
import { ItemQuestionSelection } from '../support/ItemQuestionSelection';
import { BaseRecyclingList } from '../ui/lists/BaseRecyclingList';
import { HeartScreen } from '../wishes/HeartScreen';
import { ItemOfUserScreen } from '../wishes/ItemOfUserScreen';

const backend = testBackend();

const logEvent = jest.fn();
/** Checks only twice a second, because each check is slow. */
const rarely = { interval: 500 };
const analyticsCore = { logEvent } as unknown as AnalyticsCore;

/** Marks all products as visible, because tests have no layout. */
function seeEverything() {
  for (const { props } of screen.UNSAFE_queryAllByType(BaseRecyclingList)) {
    const { data, viewabilityConfigCallbackPairs } = props as ComponentProps<
      typeof BaseRecyclingList<unknown>
    >;
    const changed = (data ?? []).map((item, index) => ({ item, index, isViewable: true })) as never;
    for (const { onViewableItemsChanged } of viewabilityConfigCallbackPairs ?? [])
      onViewableItemsChanged!({ changed, viewableItems: changed });
  }
  for (const { props } of screen.UNSAFE_queryAllByType(ProductImpression))
    props.onImpression(props.data);
}

const Catalogue = () => (
  <CatalogProductList
    detailParams={{ isFrom: 'Home', initialComponent: 'door' }}
    largeCategoryId={3}
    mediumCategoryId={-1}
    queryKey="run"
    queryVariables={{}}
  />
);

const search = 'Home_Search_SearchResult';
test.each<[string, string[], ComponentType, object?]>([
  ['List', ['door Home recommendation_vertical'], Catalogue],
  [
    'CertainItemScreen',
    ['door CertainItemScreen_cozyHome themeProduct_vertical'],
    CertainItemScreen,
    { screenName: 'cozyHome' },
  ],
  ['HeartScreen', ['door HearScreenWishList wishProduct_vertical'], HeartScreen],
  [
    'ItemOfUserScreen',
    [
      'door ItemOfUserWishList wishProduct_horizontal',
      'door ItemOfUserVisitList recentViewedProduct_vertical',
    ],
    ItemOfUserScreen,
  ],
  [
    'TimeDealScreen',
    [
      'door TimeDealScreen(TimeDealScreen) timeDealList_vertical',
      'door TimeDealScreen(TimeDealScreen)_halfDayDeal serverDriven_halfDayDealDisplay_vertical',
      'door BrandDealHorizontal(TimeDealScreen) unknown_horizontal',
    ],
    TimeDealScreen,
  ],
  [
    'TenMinDealScreen',
    ['door TenMinDealScreen unknown_vertical TenMinDealScreen'],
    TenMinDealScreen,
  ],
  [
    'ItemQuestionSelection',
    ['door ItemQuestionSelection recentViewedProduct_vertical'],
    ItemQuestionSelection,
  ],
  ['SearchScreen', [`door ${search} recentViewedProduct_vertical`], SearchScreenRouter],
  ['SearchScreen', [`${search} searchResult_vertical 사과`], SearchScreenRouter],
])('%s logs impressions of its visible products', async (name, lists, Screen, params = {}) => {
  await signInForTest(backend, { phoneNumber: '01088889999' });
  const query = `mutation { createWishProduct(input: { productId: "${fixtureProducts.longTitle._id}" }) { __typename } }`;
  await backend.call('POST', '/bff/graphql', { query }, AuthStore.token);
  const Observed = () => (
    <AppAnalyticsProvider analyticsCore={analyticsCore}>
      <ProductImpressionProvider>
        <Screen />
      </ProductImpressionProvider>
    </AppAnalyticsProvider>
  );
  await openScreen({ Home: null, [name]: Observed }, name, { initialComponent: 'door', ...params });
  const searched = lists[0]!.split(' ')[2];
  if (lists[0]!.startsWith(search)) {
    fireEvent.changeText(await screen.findByLabelText('검색어'), searched);
    await press('검색');
  }
  const getReportedImpressions = () =>
    logEvent.mock.calls.flatMap(([{ payload }]) =>
      payload.impressionDetails.map((detail: object) => ({ ...payload, ...detail })),
    );
  await waitFor(() => {
    seeEverything();
    const reports = getReportedImpressions().map(
      ({ initialComponent, isFrom, type, query: words, journeyblock }) =>
        [initialComponent, isFrom, type, words, journeyblock].filter(Boolean).join(' '),
    );
    expect(reports).toEqual(expect.arrayContaining(lists));
  }, rarely);
  // Analytics and `ItemStore` must report the same position for a product.
  const { impressionItems } = ItemStore;
  for (const { isFrom, itemId, index, type } of getReportedImpressions())
    if (lists.join().includes(type) && impressionItems.some((item) => item.isFrom === isFrom))
      expect(impressionItems).toContainEqual(expect.objectContaining({ isFrom, itemId, index }));
});
