import { act, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { products } from '../../backend/seeds/productList';
import { testBackend } from '../../backend/startTestBackend';
import { CatalogProductList } from '../catalog/CatalogProductList';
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
import { BaseRecyclingList } from '../ui/lists/BaseRecyclingList';
import { handleAppStateChange } from './handleAppStateChange';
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
    await backend.simulate('clock', { now: '2030-01-01T21:00:00+09:00' });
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
