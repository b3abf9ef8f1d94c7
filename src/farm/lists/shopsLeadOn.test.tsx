/*
 * Opens the farming game's shop and deal screens in a real navigator and checks where they lead:
 * the params passed to the next screen, the reward texts shown, the quest reports sent, and when a
 * shop closes. Two `beforeEach` hooks run in order, first signing in to the test backend and then
 * stubbing the product requests. Every request stub therefore yields the same `apple` unless a
 * test overrides it. Overrides and toggles have to be set before `open`, because the screens load
 * their data as they mount.
 */
import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { testBackend } from '../../../backend/startTestBackend';
import { findTextsWithFrozenClock, freezeClock, passSeconds } from '../../missions/clockInTest';
import { navigationRef } from '../../navigation/navigationRef';
import { getScreenNames, openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import { deviceKeys } from '../../platform/deviceKeys';
import { alert } from '../../platform/dialogs';
import { press } from '../../platform/pressInTest';
import { writeStored } from '../../platform/storage';
import { GameStore } from '../../stores/GameStore';
import { ItemStore } from '../../stores/ItemStore';
import { setUpRequestSession } from '../../stores/setUpRequestSession';
import { startSessionForTest } from '../../stores/signInForTest';
import { UserStore } from '../../stores/UserStore';
import { BrandDealsOfToday } from '../BrandDealsOfToday';
import { AllBrandDealScreen } from './AllBrandDealScreen';
import { BrowsingCPCVAdScreen } from './BrowsingCPCVAdScreen';
import { GrovioAdPurchaseScreen } from './GrovioAdPurchaseScreen';
import { GrovioBrandDealBannerListScreen } from './GrovioBrandDealBannerListScreen';
import { GrovioCPMPurchaseScreen } from './GrovioCPMPurchaseScreen';
import { GrovioDealScreen } from './GrovioDealScreen';
import { GrovioFastArrivalShopScreen } from './GrovioFastArrivalShopScreen';
import { GrovioHarvestScreen } from './GrovioHarvestScreen';
import { GrovioNewBrandDealScreen } from './GrovioNewBrandDealScreen';
import { GrovioPurchaseScreen } from './GrovioPurchaseScreen';
import { GrovioPurchaseScreenNew } from './GrovioPurchaseScreenNew';
import { GrovioQuestLinkRecommendItem } from './GrovioQuestLinkRecommendItem';
import { GrovioQuestLinkTimeDeal } from './GrovioQuestLinkTimeDeal';
import { GrovioSellerFarmPurchaseScreen } from './GrovioSellerFarmPurchaseScreen';
import { GrovioV2TimeDealScreen } from './GrovioV2TimeDealScreen';
import { GrovioWinnerDealScreen } from './GrovioWinnerDealScreen';
import { PemziWinnerDealScreen } from './PemziWinnerDealScreen';
import { PriceSortDealScreen } from './PriceSortDealScreen';

// Jest hoists this call above the imports, so the `alert` imported above is already the mock
// function whose calls the tests count.
jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));
// Renders no time deals, because other tests cover them.
jest.mock('../../deals/time/TimeDealScreen', () => ({ TimeDealScreen: () => null }));
// Renders only a few rows, because the tests tap only one.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () =>
  jest.requireActual('../../ui/lists/createListLayoutMock').createListLayoutMock(900, 900),
);

const backend = testBackend();
beforeEach(async () => {
  setUpRequestSession();
  await startSessionForTest(backend);
});

// Some tests freeze the clock and many replace backend methods. Without this cleanup, a later test
// would wait on a clock that stands still or receive another test's stubbed data.
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/**
 * Mounts the tested component under the route name `Screen`, above `List`. That is why
 * `getScreenNames` gives `['List', 'Screen']` while a shop is open and `['List']` once it has
 * closed. The other names are registered only so that a tap has somewhere to navigate to.
 */
const open = (Screen: ComponentType, params: object = {}) =>
  openScreen(
    {
      List: null,
      Screen,
      ProductDetailScreen: null,
      SearchScreen: null,
      BrandDealProductItemListScreen: null,
    },
    'Screen',
    params,
  );

/**
 * The three prices differ, so a price label tells which field it came from: 20,000 is the
 * individual price and 15,000 the team price.
 */
const apple = {
  _id: 'apple',
  itemTitle: '아삭한 꿀사과',
  itemWinnerId: 'won by apples',
  teamPurchasePrice: 15_000,
  individualPurchasePrice: 20_000,
  minDealTeamPurchasePrice: 9000,
};

// Runs after the sign-in hook above, and again for each test because `restoreAllMocks` has removed
// the spies.
beforeEach(() => {
  const products = async () => ({ status: 200, data: [apple] }) as never;
  for (const name of [
    'getDealItemsByType',
    'getFastArrivalItemData',
    'getItemsInfoByItemIndices',
    'getNewBrandDealItems',
    'getWinnerItemInfo',
  ] as const)
    jest.spyOn(BackendApis, name).mockImplementation(products);
  jest
    .spyOn(BackendApis, 'getBrandDealItems')
    .mockResolvedValue({ status: 200, data: [{ ...apple, dealType: 'lureDeal' }] } as never);
  // Time deals are empty by default. The row for the deals of today replaces this stub in its own
  // test.
  jest.spyOn(BackendApis, 'getTimeDealItems').mockResolvedValue({ status: 200, data: [] });
  jest.spyOn(BackendApis, 'getFastArrivalItemIndices').mockResolvedValue({
    status: 200,
    data: [{ index: 1 }],
  } as never);
  // Products of ads load in two steps, from item IDs to indices and from indices to products.
  // Whatever IDs are asked for, the result is index 1 and then the apple.
  jest.spyOn(BackendApis, 'getItemIndiciesByItemIds').mockResolvedValue({ status: 200, data: [1] });
  jest.spyOn(BackendApis, 'getWinnerItemIndices').mockResolvedValue({
    status: 200,
    data: [{ itemWinnerItemId: 'apple', price: 18_000 }],
  });
  jest.spyOn(ItemStore, 'loadTargetItemInfo').mockResolvedValue(apple as never);
});

const Today = () => <BrandDealsOfToday enteringComponent="door" isFrom="list" moreText="" />;
/**
 * The pear comes first although only the apple is ever loaded. A screen that matched ads to
 * products by position would pass on `ads for pear`, so the expected `ads for apple` proves a
 * match by item ID.
 */
const ads = ['pear', 'apple'].map((itemId) => ({ itemId, adSetId: `ads for ${itemId}` }));
// Each row holds a label, a screen, its params and the params expected on the product screen.
// Several lists build `isFrom` by joining two values with `#`: the deal type `newBrandDeal` and
// the location `quest` become `newBrandDeal#quest`.
test.each<[string, ComponentType, object, object]>([
  [
    'the deals of one type',
    GrovioDealScreen,
    { dealType: 'newBrandDeal', enteringLocation: 'quest' },
    { type: 'newBrandDeal', isFrom: 'newBrandDeal#quest' },
  ],
  [
    'all brand deals',
    AllBrandDealScreen,
    { enteringComponent: 'door' },
    { type: 'lureDeal', enteringComponent: 'door_brandTimeDeal' },
  ],
  [
    'the brand deals of today',
    Today,
    {},
    { type: 'brandDeal', enteringComponent: 'door', isFrom: 'list' },
  ],
  [
    'products that cost more elsewhere',
    GrovioWinnerDealScreen,
    { enteringLocation: 'top' },
    { type: 'Winner', itemWinnerId: 'won by apples', isFrom: 'grovioWinnerDeal#top' },
  ],
  [
    'advertised products',
    GrovioCPMPurchaseScreen,
    { enteringComponent: 'Grovio_ads', itemInfoList: ads },
    { cpmAdSetId: 'ads for apple', enteringComponent: 'Grovio_ads' },
  ],
  [
    'products with fast delivery',
    GrovioFastArrivalShopScreen,
    { enteringComponent: 'Grovio_soon', enteringLocation: 'top' },
    { enteringComponent: 'Grovio_soon', isFrom: 'grovioFastArrivalShop#top' },
  ],
  [
    'products that a competitor also sells, for the pedometer',
    PemziWinnerDealScreen,
    { commonPurchaseReward: { enteringComponent: 'Pemzi_basicPurchase' } },
    { type: 'Winner', itemWinnerId: 'won by apples', enteringComponent: 'Pemzi_basicPurchase' },
  ],
  [
    'the harvest list',
    GrovioHarvestScreen,
    { itemId: 'apple', groviokey: 'grown' },
    { grovioKey: 'grown', enteringComponent: 'Grovio_Harvest' },
  ],
])('a product that is opened from %s gets the params of that list', async (_label, ...list) => {
  const [Screen, params, expectedParams] = list;
  GameStore.setGrovioItemType('appleTeam');
  if (Screen === Today)
    jest.spyOn(BackendApis, 'getTimeDealItems').mockResolvedValue({ status: 200, data: [apple] });
  // Declares both ads valid, so the list of advertised products isn't emptied before the tap.
  jest.spyOn(BackendApis, 'getValidAdSetList').mockResolvedValue({
    status: 200,
    data: { validAdItemList: ads },
  } as never);
  await open(Screen, params);
  // The title may appear more than once on a screen, so the first match is used. The press event
  // bubbles up from the text to the nearest parent that handles it.
  const [title] = await screen.findAllByText(apple.itemTitle);
  await act(async () => fireEvent.press(title!));
  // `toMatchObject` ignores additional params, so a row states only the ones that matter to it.
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ProductDetailScreen',
    params: { itemId: 'apple', ...expectedParams },
  });
});

// The puppy shop gets no `enteringComponent` and derives it from the reward type, while the other
// two pass on what they were given.
test.each<[string, ComponentType, object, object]>([
  [
    'the brand deals of a quest',
    GrovioNewBrandDealScreen,
    { enteringComponent: 'Grovio_missionHunterPurchase', isGrovioSearchMission: true },
    { grovioEnteringComponent: 'Grovio_missionHunterPurchase', isGrovioSearchMission: true },
  ],
  [
    'the puppy shop',
    GrovioPurchaseScreen,
    { grovioRewardType: 'puppy' },
    { grovioEnteringComponent: 'Grovio_puppyPurchaseRewardScreen' },
  ],
  [
    'the personalized shop',
    GrovioPurchaseScreenNew,
    { data: { enteringComponent: 'Grovio_personalizedShop', isGrovioSearchMission: true } },
    { grovioEnteringComponent: 'Grovio_personalizedShop', isGrovioSearchMission: true },
  ],
])('the search screen knows that the user came from %s', async (_label, ...shop) => {
  const [Screen, params, expectedParams] = shop;
  await open(Screen, params);
  // Matches any search control whose text starts with "검색" (search), whatever follows it.
  await press(/^검색/);
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'SearchScreen',
    params: expectedParams,
  });
});

const selmu = 'Grovio_SelmuBrowsing';
// A string has to equal the whole text, while a pattern only has to match its start. The patterns
// begin with "초간" (for … seconds) because the number of seconds is a separate text. The rows also
// cover precedence: `rewardText` replaces the default reward of 500g of water, and a cleared quest
// shows the purchase reward instead of its `missionText`.
test.each<[string | RegExp, ComponentType, object]>([
  [
    /^초간 구경하면 물을 최대 50g/,
    GrovioSellerFarmPurchaseScreen,
    { isSellerFarmRewardEnhanceTester: true },
  ],
  ['물 500g + 고급비료 2개', GrovioSellerFarmPurchaseScreen, { isTimerOff: true }],
  ['배 한 상자', GrovioSellerFarmPurchaseScreen, { isTimerOff: true, rewardText: '배 한 상자' }],
  [
    '사면 씨앗을 받아요',
    GrovioV2TimeDealScreen,
    { isTimerOn: true, purchaseText: '사면 씨앗을 받아요' },
  ],
  [
    '상품을 구매하면 물 700g을 받아요!',
    GrovioBrandDealBannerListScreen,
    {
      data: { enteringComponent: selmu, isCleared: true, missionText: '초간 구경하면 물을 받아요' },
    },
  ],
  [
    '사면 비료를 받아요',
    AllBrandDealScreen,
    { enteringComponent: 'Grovio_allBrandDealPurchase', rewardText: '사면 비료를 받아요' },
  ],
  [
    /^초간 구경하면 비료 2개를 받아요/,
    BrowsingCPCVAdScreen,
    { parsedData: { params: { rewardType: 'fertilizer', rewardAmount: 2 } } },
  ],
])('shows the reward text "%s"', async (expectedText, Screen, params) => {
  await open(Screen, params);
  await screen.findByText(expectedText);
});

test('`grovioBrand` deals cross out the individual price, and other brand deals cross out the team price', async () => {
  const getBrandDealTypeQuery = jest.spyOn(BackendApis, 'getBrandDealTypeQuery');
  getBrandDealTypeQuery.mockResolvedValue([{ _id: 'brand' }] as never);
  UserStore.setToggles([{ grovioBrandUI: true }]);
  await open(GrovioDealScreen, { dealType: 'grovioBrand' });
  await screen.findByLabelText('기존가 20,000원');
  // Removes the first screen, so that a label left over from it can't satisfy a later check.
  screen.unmount();
  await open(GrovioNewBrandDealScreen, { enteringComponent: 'Lokri_BrandDealScreen' });
  // The calls add up over both screens. The first priority comes from the deal type `grovioBrand`,
  // the second from the `Lokri_` entry, and the exact comparison rules out any further request.
  expect(getBrandDealTypeQuery.mock.calls).toEqual([
    [{ priorityScreen: 'grovio' }],
    [{ priorityScreen: 'lokri' }],
  ]);
  screen.unmount();
  await open(AllBrandDealScreen);
  await screen.findByLabelText('기존가 15,000원');
});

test('after the countdown, a tap on a brand opens its products with `timeEnd: true`', async () => {
  jest.spyOn(BackendApis, 'grovioAdBrowsingComplete').mockResolvedValue({ status: 200 } as never);
  // The timer is so short that it runs out on the real clock while `findByText` is still waiting
  // for the congratulation.
  const data = { enteringComponent: selmu, missionText: '초', timer: 0.001 };
  await open(GrovioBrandDealBannerListScreen, { data });
  await screen.findByText(/^축하합니다!/);
  // Takes the title from the same backend data that the screen shows, so the test doesn't repeat
  // it.
  const { data: banners } = (await BackendApis.getDealInfoByAdType('mainBannerAdData'))!;
  await press(banners![0]!.title!);
  // The list hands on all of its own params and adds two. The entry time is the moment of the tap,
  // so only its type can be compared.
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    params: { ...data, timeEnd: true, grovioQuestLinkEnteredAt: expect.any(Date) },
  });
});

// The last row is the counterexample: a plain list of deals ignores `purchasePop` and remains on
// the stack.
test.each<[string, ComponentType, object, string[]]>([
  ['the list of all brand deals closes', AllBrandDealScreen, {}, ['List']],
  ['a shop that rewards purchases closes', GrovioPurchaseScreen, {}, ['List']],
  ['the personalized shop closes', GrovioPurchaseScreenNew, {}, ['List']],
  ['the harvest list closes', GrovioHarvestScreen, { itemId: 'apple' }, ['List']],
  [
    'the list of cheap deals closes during a quest',
    PriceSortDealScreen,
    { enteringComponent: 'Grovio_timeDealBrowsing_a' },
    ['List'],
  ],
  ['the treasure hunt closes', GrovioQuestLinkTimeDeal, { enteringComponent: selmu }, ['List']],
  ['a list of one type of deal stays open', GrovioDealScreen, {}, ['List', 'Screen']],
])('if the farming game closes its shops (`purchasePop`), %s', async (_label, ...shop) => {
  const [Screen, params, expectedScreens] = shop;
  const getSpecificOngoingGrovioInfo = jest.spyOn(BackendApis, 'getSpecificOngoingGrovioInfo');
  getSpecificOngoingGrovioInfo.mockResolvedValue({
    status: 200,
    data: { purchasePop: true },
  } as never);
  await open(Screen, params);
  // Lets the pending response arrive first. Otherwise `waitFor` would succeed at once in the row
  // where the screen stays open, before the screen had a chance to close.
  await act(async () => {});
  await waitFor(() => expect(getScreenNames()).toEqual(expectedScreens));
});

// A response without an `_id` stands for a user who has no farm.
test.each([
  ['shows an alert to users without a farm', true, {}],
  ['shows no alert to users with a farm', false, { _id: 'farm' }],
])("the game's list of time deals %s", async (_label, isWarned, data) => {
  const getSpecificOngoingGrovioInfo = jest.spyOn(BackendApis, 'getSpecificOngoingGrovioInfo');
  getSpecificOngoingGrovioInfo.mockResolvedValue({ status: 200, data } as never);
  await open(GrovioQuestLinkTimeDeal);
  // Gives the screen time to handle the response. Without this, the check for no alert would pass
  // before an alert could appear.
  await act(async () => {});
  expect(alert).toHaveBeenCalledTimes(isWarned ? 1 : 0);
});

test('reports the ad and the reward when the quest is completed', async () => {
  const completeQuest = jest.spyOn(BackendApis, 'grovioAdBrowsingComplete');
  completeQuest.mockResolvedValue({ status: 200 } as never);
  await open(GrovioAdPurchaseScreen, {
    enteringComponent: 'Grovio_ad',
    isTimerOn: true,
    questTimer: 0.001,
    adId: 'ad',
    subAdId: 'part',
    questReward: 30,
    questRewardType: 'water',
  });
  await screen.findByText(/^축하합니다!/);
  // Comparing the whole list of calls also proves that the reward is reported exactly once.
  expect(completeQuest.mock.calls).toEqual([['Grovio_ad', 'ad', 30, 'water', 'part']]);
});

/**
 * The overrides have to follow the spread, or the apple's own ID and title would win.
 */
const soldOutItem = { ...apple, _id: 'pear', itemTitle: '시원한 배', soldOut: true };
test('a list of pay-per-click ads hides sold-out products, and tells the backend which products the user has seen', async () => {
  const componentConfigs = [{ enteringComponent: 'Grovio_clicks', adType: 'GROVIO_CPC' }];
  // A ratio of `[100]` leaves a single group, so the user sees the pay-per-click ads regardless of
  // their ID.
  UserStore.setToggles([{ adControllerCPMScreen: true, componentConfigs, abRatio: [100] }]);
  // Has to be stored before the screen opens, because the viewed IDs are read when the first page
  // is requested.
  await writeStored(deviceKeys.grovioViewedItemIds, '["seen"]');
  const getRecommendSkusFromRecServer = jest
    .spyOn(BackendApis, 'getRecommendSkusFromRecServer')
    .mockResolvedValue(undefined);
  // The first page holds both products and later ones are empty, which ends the paging.
  jest
    .spyOn(ItemStore, 'loadRemainingItem')
    .mockImplementation(async (_kind, _id, start) => (start ? [] : [soldOutItem, apple]));
  await open(GrovioCPMPurchaseScreen, { enteringComponent: 'Grovio_clicks' });
  await screen.findByText(apple.itemTitle);
  // This only means something after the apple has appeared, since both products arrive on the same
  // page.
  expect(screen.queryByText(soldOutItem.itemTitle)).toBeNull();
  // The ad type and the viewed IDs are the last two arguments.
  expect(getRecommendSkusFromRecServer.mock.calls[0]!.slice(-2)).toEqual(['GROVIO_CPC', ['seen']]);
});

// The optional last value names the category tab that has to be selected when the shop opens, here
// the one for `categoryId` 3.
test.each<[string, ComponentType, object, object, string?]>([
  [
    'the recommended products',
    GrovioQuestLinkRecommendItem,
    { grovioRewardType: 'recommend', enteringComponent: 'quest' },
    { enteringComponent: 'Grovio_recommendItemScreen', isFrom: 'quest' },
  ],
  [
    'the shop of the daily water',
    GrovioPurchaseScreen,
    { grovioRewardType: 'dailyPurchaseWater' },
    { isFrom: 'Grovio_DailyPurchaseWaterRewardScreen#bottomSheetPurchaseMission' },
  ],
  [
    'the shop of one category',
    GrovioPurchaseScreenNew,
    { data: { enteringComponent: 'Grovio_shop', isFrom: 'banner', categoryId: 3 } },
    { enteringComponent: 'Grovio_shop', isFrom: 'Grovio_shop#banner' },
    '식품',
  ],
])('a product that is opened from %s gets the params of that shop', async (_label, ...shop) => {
  const [Screen, params, expectedParams, category] = shop;
  await ItemStore.initialLoadDataAssets();
  await open(Screen, params);
  // Finds a product by its price, such as "15,000원", so the test doesn't depend on which products
  // a shop lists.
  const [price] = await screen.findAllByText(/^[\d,]+원$/);
  // `getByRole` throws if there is no such tab or if it isn't selected, so it needs no `expect`.
  if (category) screen.getByRole('tab', { name: category, selected: true });
  await act(async () => fireEvent.press(price!));
  expect(navigationRef.getCurrentRoute()).toMatchObject({ params: expectedParams });
});

test('reports the number of seen ads when the quest ends', async () => {
  const completeQuest = jest.spyOn(BackendApis, 'grovioCPMAdBrowsingComplete');
  completeQuest.mockResolvedValue({ status: 200 } as never);
  jest.spyOn(BackendApis, 'cpmImpressionIncrement').mockResolvedValue(undefined);
  // The clock has to stand still before the screen opens, so that its countdown starts on the
  // controlled clock.
  freezeClock();
  const fourAds = [...'abcd'].map((itemId) => ({ itemId, adSetId: 'set' }));
  // `questTimer` counts minutes here: 0.5 gives the 30 seconds that pass below.
  await open(GrovioCPMPurchaseScreen, {
    enteringComponent: 'Grovio_ads',
    itemInfoList: fourAds,
    questTimer: 0.5,
    enabledIntervalTimer: true,
    userPurchaseFrequencyType: 'often',
  });
  // Waits until the countdown is shown, so the impressions are added while the quest is running.
  await findTextsWithFrozenClock(/초간 구경하면/);
  const impression = { itemTitle: '', index: 0, isFrom: 'Grovio_ads', loggedAt: new Date() };
  // Four different item IDs are recorded, which gives the expected `impressionCount` of 4.
  act(() => {
    for (const { itemId } of fourAds) ItemStore.addImpressionItems({ ...impression, itemId });
  });
  await passSeconds(30);
  await findTextsWithFrozenClock(/^축하합니다!/);
  expect(completeQuest.mock.calls).toEqual([
    [{ enteringComponent: 'Grovio_ads', userPurchaseFrequencyType: 'often', impressionCount: 4 }],
  ]);
});

test.each([
  ['a focused screen shows an alert', false, 1],
  ['a screen below another one shows no alert', true, 0],
])('when the time of the newcomer shop is up, %s', async (_label, isCovered, times) => {
  freezeClock();
  // Three days are 259,200 seconds, so an account of this age has 30 seconds left in the shop. The
  // 31 seconds that pass below go just beyond the end.
  const almostThreeDays = (3 * 24 * 3600 - 30) * 1000;
  // The phone's clock is an hour behind.
  const now = Date.now() + 3_600_000;
  // Based on the server's time. By the phone's clock the account would be an hour younger, with
  // 3,630 seconds left, so the time would not be up after 31 seconds. The test passes only if the
  // screen relies on `getCurrentDate`.
  const createdAt = new Date(now - almostThreeDays).toISOString();
  jest
    .spyOn(BackendApis, 'getCurrentDate')
    .mockResolvedValue({ data: new Date(now).toISOString() } as never);
  jest.spyOn(BackendApis, 'getGrovioUserData').mockResolvedValue({ data: { createdAt } } as never);
  await open(GrovioPurchaseScreen, { grovioRewardType: 'newbieWater' });
  await findTextsWithFrozenClock(/이벤트 종료까지/);
  // Pushing a screen keeps the shop mounted below it, so its countdown goes on without focus.
  if (isCovered) act(() => navigationRef.dispatch(StackActions.push('ProductDetailScreen')));
  await passSeconds(31);
  expect(alert).toHaveBeenCalledTimes(times);
  // Proves that the time is up in both rows, so a missing alert is due to the lost focus. A
  // covered screen can count as hidden, and queries may skip hidden elements by default.
  screen.getByText('이제 재입장이 불가합니다', { includeHiddenElements: true });
});

test('GrovioV2TimeDealScreen records where the user came from', async () => {
  await open(GrovioV2TimeDealScreen, { enteringComponent: 'Grovio_newMission' });
  // The store is shared by the whole app, so the value can be read without going through the
  // screen.
  expect(ItemStore.journeyBlock).toBe('Grovio_newMission');
});

test('a shop for the bingo game has neither categories nor a search', async () => {
  // The same preparation as in the category test, where a tab does appear, so missing tabs can't
  // be blamed on missing assets.
  await ItemStore.initialLoadDataAssets();
  const data = { enteringComponent: 'Grovio_weeklyBingoPurchase_1', text: '빙고' };
  await open(GrovioPurchaseScreenNew, { data });
  // Confirms that the shop has rendered, since the two checks for absence would also pass on an
  // empty screen.
  screen.getByText('빙고');
  expect(screen.queryByLabelText(/^검색/)).toBeNull();
  expect(screen.queryByRole('tab')).toBeNull();
});
