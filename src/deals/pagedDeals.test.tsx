/*
 * Checks that six deal lists load their second page and open a product from it. The test backend
 * answers the first request with two products, the second with one and later ones with none. Each
 * case names the screen, its parameters, the endpoint, the extra fields of the first response and
 * what the second request must contain.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { signInForTest } from '../stores/signInForTest';
import { BrandDealProductItemListScreen } from './brand/BrandDealProductItemListScreen';
import { BrandDealScreenV1 } from './brand/BrandDealScreenV1';
import { DailyCheckInPointDeal } from './lists/DailyCheckInPointDeal';
import { LowestPriceDealScreen } from './lists/LowestPriceDealScreen';
import { ReviewEventItemListScreen } from './lists/ReviewEventItemListScreen';
import { TenMinDealScreen } from './tenMinutes/TenMinDealScreen';

const backend = testBackend();

const inAnHour = new Date(Date.now() + 3_600_000).toISOString();
/**
 * The records carry the fields of several lists at once, so one fixture serves all the screens.
 * The end date lies an hour ahead, so that the deals are still running during the test.
 */
const item = (name: string, price: number) => ({
  _id: `deal of ${name}`,
  itemId: name,
  itemTitle: name,
  individualPurchasePrice: 20_000,
  teamPurchasePrice: 15_000,
  minDealTeamPurchasePrice: price,
  displayEndDate: inAnHour,
  reviewEventStockNumber: 7,
});
const firstPage = [item('사과', 9000), item('배', 8000)];
const nextPage = [item('감', 7000)];

/**
 * `more` is merged into the first response, and `asked` shows how it returns in the next request:
 * `itemIndexes: [7, 3]` is sent back as the string "[7,3]".
 */
type List = [what: string, Screen: ComponentType, params: object, path: string, more: object];
test.each<[...List, asked: object]>([
  [
    'check-in deals',
    DailyCheckInPointDeal,
    {},
    '/items/check-in-deal-items',
    { skip: 2, total: 3 },
    { loadedItemsNum: '2' },
  ],
  [
    'lowest-price deals',
    LowestPriceDealScreen,
    { loadedItemsNum: 5 },
    '/items/lowest-price-deal-items',
    { itemIndexes: [7, 3] },
    { loadedItemsNum: '37', indexes: '[7,3]' },
  ],
  [
    'ten-minute deals',
    TenMinDealScreen,
    {},
    '/items/deal-items-v3',
    {},
    { dealType: 'tenMinDeal', loadNum: 32 },
  ],
  [
    'products of the review event',
    ReviewEventItemListScreen,
    {},
    '/items/review-event-skus',
    {},
    { loadedItemsNum: '2', couponValue: '5000' },
  ],
  [
    'products of a main banner',
    BrandDealProductItemListScreen,
    { bannerId: 'autumn' },
    '/items/main-banner-ad-items',
    { nextPage: 2 },
    { id: 'autumn', loadedItemsNum: '2' },
  ],
  [
    'brand deals',
    BrandDealScreenV1,
    { initialBrandDealId: 'farm' },
    '/items/brand/new-brand-deal-items',
    { nextPage: 2 },
    { id: 'farm', loadedItemsNum: '2' },
  ],
])('loads %s page by page', async (_label, Screen, params, path, more, expectedRequest) => {
  await signInForTest(backend);
  // Leaves out the `status` field, as most of these endpoints do.
  const mockPage = (data: object[], rest = {}) =>
    backend.callLocalApi('rules', { path, body: { data, ...rest }, times: 1 });
  await mockPage(firstPage, more);
  await mockPage(nextPage);
  // Has no `times`, so it keeps answering with an empty page after the two single-use rules are
  // spent.
  await backend.callLocalApi('rules', { path, body: { data: [] } });
  await openScreen({ Home: null, Screen, ProductDetailScreen: null }, 'Screen', params);
  await screen.findByText('사과');
  // This product exists just on the second page, so finding it proves that the list asked for more
  // without a scroll.
  const lastItem = await screen.findByText('감');
  await act(async () => fireEvent.press(lastItem));
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ProductDetailScreen',
    // Some lists pass the item's `_id`, others its `itemId`. In this test, both contain the product's name.
    params: { itemId: expect.stringContaining('감') },
  });
  const [, nextRequest] = (await backend.waitForRequests(path, 2)) as {
    query?: object;
    body?: object;
  }[];
  // Some endpoints may take their values in the query and others in the body, so both are merged
  // before the comparison.
  expect({ ...nextRequest!.query, ...nextRequest!.body }).toMatchObject(expectedRequest);
});
