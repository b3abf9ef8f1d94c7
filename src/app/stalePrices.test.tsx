import { act, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { currentVariantGroupOf } from '../../backend/catalog/variantGroups';
import { assignedDealOf } from '../../backend/deals/dealDefinitions';
import { products } from '../../backend/seeds/productList';
import { testBackend } from '../../backend/startTestBackend';
import { CatalogProductList } from '../catalog/CatalogProductList';
import { useRemoveEndedDeals } from '../catalog/price/useRemoveEndedDeals';
import { BestDealScreen } from '../deals/best/BestDealScreen';
import { BestDealSeeMoreScreen } from '../deals/best/BestDealSeeMoreScreen';
import { VisitedItemHorizontalComponent } from '../myinfo/VisitedItemHorizontalComponent';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { AuthStore } from '../stores/AuthStore';
import { ItemStore } from '../stores/ItemStore';
import { queryClient } from '../stores/queryClient';
import { readServerClock } from '../stores/serverClock';
import { signInForTest } from '../stores/signInForTest';
import { won } from '../text/won';
import { BaseRecyclingList } from '../ui/lists/BaseRecyclingList';
import { handleAppStateChange } from './handleAppStateChange';
import { IsolatedHook } from './IsolatedHook';
import { textOf } from './phoneInTest';

const backend = testBackend();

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

const cards = () =>
  [...screen.queryAllByTestId('product-card'), ...screen.queryAllByRole('button')]
    .map(textOf)
    .filter((text) => /\d,\d{3}원/.test(text));
const goTo = (name: string) =>
  act(async () => {
    if (name === 'Cover') navigationRef.navigate(name as never);
    else navigationRef.goBack();
  });
const requests = (): Promise<{ path: string; status?: number }[]> =>
  backend.callLocalApi('requests');
const settle = () =>
  act(async () => {
    while ((await requests()).some(({ status }) => status === undefined));
  });
const countRequests = async () =>
  (await requests()).filter(({ path }) => /graphql|items/.test(path)).length;
/** Puts the app in the background and resumes it at `now`. Changes only the backend's clock, not the phone's. */
async function resumeAt(now: string) {
  handleAppStateChange('background');
  await backend.simulate('clock', { now });
  await act(async () => {
    handleAppStateChange('active');
    // Fetches the server time before the test makes requests fail.
    await readServerClock(true);
  });
  await settle();
}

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
    await backend.call('POST', '/backend/users/visits', { itemId }, AuthStore.token);
    const open = () => openScreen({ List, Cover: null }, 'List', params);
    await open();
    await waitFor(() => expect(cards().length).toBeGreaterThan(0));
    const list = screen.UNSAFE_queryAllByType(BaseRecyclingList)[0];
    await act(async () => list?.props.onEndReached?.());
    await settle();
    const cardsYesterday = cards();
    const requestCount = await countRequests();

    await resumeAt('2030-01-01T21:25:00+09:00');
    await goTo('Cover');
    await resumeAt('2030-01-02T05:00:00+09:00');
    expect(await countRequests()).toBe(requestCount);

    await backend.callLocalApi('rules', { path: '/*', status: 500, body: {} });
    await goTo('List');
    await waitFor(async () => expect(await countRequests()).toBeGreaterThan(requestCount));
    await settle();
    expect(cards()).toEqual(cardsYesterday);
    await backend.clearRules();
    await goTo('Cover');
    await goTo('List');
    await waitFor(() => expect(cards()).not.toEqual(cardsYesterday));
    await settle();
    const cardsToday = cards();
    expect(cardsToday).toHaveLength(cardsYesterday.length);

    screen.unmount();
    queryClient.clear();
    await open();
    await waitFor(() => expect(cards().length).toBeGreaterThan(0));
    expect(cardsToday).toEqual(expect.arrayContaining(cards()));
  },
);

test.each([
  ['GraphQL products', Catalogue],
  ['REST products', BestDealScreen],
])('an open list of %s shows the regular price when a deal ends', async (_from, List) => {
  const setTime = async (now: string) => {
    await backend.simulate('clock', { now });
    await readServerClock(true);
  };
  const beforeEnd = '2030-01-01T11:30:00+09:00';
  const afterEnd = '2030-01-01T12:00:05+09:00';
  await setTime(beforeEnd);
  await signInForTest(backend);
  await ItemStore.initialLoadDataAssets();
  const ListInApp = () => (
    <>
      <IsolatedHook use={useRemoveEndedDeals} />
      <List />
    </>
  );
  await openScreen({ ListInApp });
  const dealProducts = products.filter(
    (product) => assignedDealOf(product)?.name === 'half-day-part1',
  );
  const findCard = ({ title }: { title: string }) => cards().find((text) => text.includes(title));
  await waitFor(() => expect(dealProducts.some(findCard)).toBe(true));
  const product = dealProducts.find(findCard)!;
  const priceAt = (time: string) =>
    won(currentVariantGroupOf(product, new Date(time)).minTeamPurchasePrice);
  expect(findCard(product)).toContain(priceAt(beforeEnd));
  await settle();
  const countQueries = async () =>
    (await requests()).filter(({ path }) => path.endsWith('graphql')).length;
  const queryCount = await countQueries();

  await setTime(afterEnd);
  await waitFor(() => expect(findCard(product)).toContain(priceAt(afterEnd)));
  expect(await countQueries()).toBe(queryCount);
});
