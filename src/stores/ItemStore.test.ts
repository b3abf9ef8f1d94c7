/*
 * Runs the start-up loads of `ItemStore` against a local backend and checks both the loaded state
 * and the number of requests sent. Rules on that backend replace chosen responses, and its request
 * log shows what was repeated or shared. The last test needs no responses and follows the label of
 * a product list across screens.
 */
import { testBackend } from '../../backend/startTestBackend';
import { ItemStore } from './ItemStore';
import { setUpRequestSession } from './setUpRequestSession';
import { startSessionForTest } from './signInForTest';
import { UserStore } from './UserStore';

const backend = testBackend();
beforeAll(setUpRequestSession);
// A rule without `times` could otherwise still answer in the next test.
afterEach(() => fetch(`${backend.origin}/__local/rules`, { method: 'DELETE' }));

const sent = async (path: string) => backend.callLocalApi(`requests?path=${path}`);

describe('`ItemStore` at start-up', () => {
  test('after a failed request, the next attempt repeats all requests', async () => {
    await backend.callLocalApi('rules', {
      path: '/users/initial-params-new',
      status: 500,
      times: 1,
    });
    // This attempt uses up the rule, so the next one gets the normal response.
    expect(await ItemStore.initialLoadDataAssets()).toBe(false);
    expect(ItemStore.initialLoadingDataAssetsDone).toBe(false);

    expect(await ItemStore.initialLoadDataAssets()).toBe(true);
    expect(ItemStore.initialLoadingDataAssetsDone).toBe(true);
    expect(ItemStore.categoryTree.length).toBeGreaterThan(0);
    // Only the other request failed, yet the category trees are fetched again too.
    expect(await sent('/items/categories/trees')).toHaveLength(2);
    expect(await sent('/users/initial-params-new')).toHaveLength(2);
    expect(await sent('/users/params')).toHaveLength(0);
  });

  test("loads the user's category weights if there is a session", async () => {
    await startSessionForTest(backend);
    await backend.callLocalApi('rules', {
      path: '/users/initial-params-new',
      body: {
        status: 200,
        data: { weightsPerMediumCategories: { 1: { 11: 0.5, 12: 0.5 } } },
      },
    });
    await backend.callLocalApi('rules', {
      path: '/users/params',
      body: {
        status: 200,
        data: { weightsPerMediumCategories: { 1: { 11: 0.75, 12: 0.25 } } },
      },
    });
    expect(await ItemStore.initialLoadDataAssets()).toBe(true);
    // The expected weights are the mean of both responses: (0.5 + 0.75) / 2 = 0.625 and (0.5 +
    // 0.25) / 2 = 0.375.
    expect(ItemStore.categoryWeights).toEqual({
      1: { 11: 0.625, 12: 0.375 },
    });
  });

  test('several calls of `getBigDealInfo` send only one request', async () => {
    await Promise.all([ItemStore.getBigDealInfo(), ItemStore.getBigDealInfo()]);
    // The finished result is reused even though it is `null`, so `null` must not be taken for "not
    // loaded yet".
    expect(await ItemStore.getBigDealInfo()).toBeNull();
    expect(await sent('/items/get-big-deal-info')).toHaveLength(1);
  });
});

test('`previousIsFromSettingBlockFlag` keeps `previousIsFrom` unchanged at the next screen change', () => {
  ItemStore.setImpressionItems([{ isFrom: 'Home_BestDealScreen' } as never]);
  ItemStore.setPreviousIsFrom('ItemOfUserVisitList');
  ItemStore.setPreviousIsFromSettingBlockFlag(true);
  UserStore.setCurrentScreenName('Search');
  const labels = ['Search', 'ProductDetailScreen', 'Search'].map((screen) => {
    UserStore.setCurrentScreenName(screen);
    ItemStore.checkAndSetPreviousIsFrom();
    return ItemStore.previousIsFrom;
  });
  // The third pass takes its label from `isFrom` of the impression item set at the start.
  expect(labels).toEqual(['ItemOfUserVisitList', 'ItemOfUserVisitList', 'Home_BestDealScreen']);
});
