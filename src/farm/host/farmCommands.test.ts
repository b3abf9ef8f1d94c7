import { createCommandRunner } from '../../webview/pageCommands';
import { createFarmScreenCommands } from './farmCommands';
import { parseHarvestUrl } from './openHarvest';

const openByCommand = (marker: string, payload?: object, randomValue = 0.9) => {
  jest.spyOn(Math, 'random').mockReturnValue(randomValue);
  const pageNavigation = { navigate: jest.fn(), push: jest.fn() };
  createCommandRunner()(
    `https://farm.test/#${marker}${payload ? encodeURIComponent(JSON.stringify(payload)) : ''}`,
    { table: createFarmScreenCommands(pageNavigation as never) },
  );
  return [...pageNavigation.navigate.mock.calls, ...pageNavigation.push.mock.calls].map(
    ([{ screen, prop }]) => [screen, prop],
  );
};

afterEach(() => jest.restoreAllMocks());

test.each([
  [
    'the secret scratch shop',
    'secretScratchReward',
    undefined,
    'GrovioPurchaseScreen',
    'secretScratch',
  ],
  ['the puppy shop', 'puppyPurchaseReward.', undefined, 'GrovioPurchaseScreen', 'puppy'],
  [
    'the lucky draw shop',
    'luckydrawPurchaseReward.',
    undefined,
    'GrovioPurchaseScreen',
    'luckydraw',
  ],
  [
    'the newcomer shop',
    'newbiePurchaseRewardWater',
    undefined,
    'GrovioPurchaseScreen',
    'newbieWater',
  ],
  ['the fertilizer shop', 'purchaseRewardFert.', {}, 'GrovioPurchaseScreen', 'basic'],
  ['the water shop', 'purchaseRewardWater.', {}, 'GrovioPurchaseScreen', 'dailyPurchaseWater'],
  [
    'the shop for a friend',
    'purchaseForGganbu',
    undefined,
    'GrovioPurchaseScreen',
    'purchaseForGganbu',
  ],
])('opens %s with its own `grovioRewardType`', (_, marker, payload, screen, grovioRewardType) => {
  expect(openByCommand(marker, payload, 0.1)).toEqual([[screen, { grovioRewardType }]]);
});

test('for testers, the `purchaseRewardFert` command always opens the brand deals', () => {
  const [[screen, params] = []] = openByCommand(
    'purchaseRewardFert.',
    { isTester: true, timer: 3 },
    0.1,
  );
  expect(screen).toBe('GrovioNewBrandDealScreen');
  expect(params).toMatchObject({ timer: 3, scrollQuestReward: '물 10g', visibleSearch: true });
});

test('distinguishes commands with similar names', () => {
  expect(openByCommand('timeDealPurchaseNew.', { a: 1 })).toEqual([
    ['GrovioTimeDealScreenNew', { data: { a: 1 } }],
  ]);
  expect(openByCommand('questTimeDeal.', { screen: 'X', enteringComponent: 'E' })).toEqual([
    ['X', { isTimeDealBrowsingMission: true, enteringComponent: 'E' }],
  ]);
});

const product = { itemId: 'a', enteringComponent: 'quest' };
test.each<[string, object, string, object]>([
  [
    'grovioSingleDeal.',
    { ...product, rewardType: 'water', rewardAmount: 30 },
    'ProductDetailScreen',
    { itemId: 'a', isFrom: 'quest', grovioRewardType: 'water', grovioRewardAmount: 30 },
  ],
  [
    'eggBreakers.',
    { ...product, eggId: 'egg', questAmount: 5, reward: 1 },
    'ProductDetailScreen',
    { itemId: 'a', eggId: 'egg', initialComponent: 'quest', reward: 5 },
  ],
  [
    'quizPurchaseReward.',
    { ...product, source: 'picture', teamDealId: 'team', reward: 3 },
    'ProductDetailScreen',
    { itemId: 'a', imageSource: 'picture', teamDealId: 'team', reward: 3 },
  ],
  [
    'adItemBrowsing.',
    { ...product, source: 'picture', timerText: '초' },
    'ProductDetailScreen',
    { itemId: 'a', data: { imageSource: 'picture' }, timerText: '초' },
  ],
  [
    'sellerStorePurchase.',
    { ...product, sellerStoreId: 'seller' },
    'ProductDetailScreen',
    { itemId: 'a', sellerStoreId: 'seller' },
  ],
  [
    'sellerCouponPurchase.',
    { screen: 'SellerStoreScreen', sellerId: 'seller' },
    'SellerStoreScreen',
    { isFromGrovio: true, sellerId: 'seller' },
  ],
  [
    'questRecommend.',
    { screen: 'GrovioQuestLinkRecommendItem', timer: 20 },
    'GrovioNewBrandDealScreen',
    { enteringComponent: 'Grovio_FertilizerBrwosingQuest', dealType: 'newBrandDeal', timer: 20 },
  ],
  [
    'AllBrandDealScreen.',
    { enteringComponent: 'quest', source: 'picture', isTimerOn: true, rewardText: '비료' },
    'AllBrandDealScreen',
    { enteringComponent: 'quest', source: 'picture', isTimerOn: true, rewardText: '비료' },
  ],
  [
    'timeDealPurchase.',
    { screen: 'GrovioQuestLinkTimeDeal', enteringComponent: 'quest' },
    'GrovioQuestLinkTimeDeal',
    { enteringComponent: 'quest' },
  ],
  [
    'outletScreen.',
    { screen: 'OutletScreen', enteringComponent: 'quest' },
    'OutletScreen',
    { isFromGrovio: true, enteringComponent: 'quest' },
  ],
  [
    'generalNavigator.',
    { screen: 'SearchScreen', params: { query: '배' } },
    'SearchScreen',
    { query: '배' },
  ],
  [
    'browsingCPCV.',
    { params: { url: 'a' } },
    'BrowsingCPCVAdScreen',
    { parsedData: { params: { url: 'a' } } },
  ],
])('%s opens its screen with params from the payload', (marker, payload, screen, params) => {
  expect(openByCommand(marker, payload)).toEqual([[screen, expect.objectContaining(params)]]);
});

test('the `openGrovioAffiliation` command passes the id of the inviting user to the shop', () => {
  expect(openByCommand('openGrovioAffiliation.', { zumivoInvitorId: 'u' })).toMatchObject([
    [
      'GrovioPurchaseScreenNew',
      {
        zumivoInvitorId: 'u',
        data: { enteringComponent: 'Grovio_DailyPurchaseWaterRewardScreen' },
      },
    ],
  ]);
});

test('the `commonPurchaseReward` command passes `questAmount` to the product list', () => {
  const payload = {
    enteringComponent: 'Grovio_missionHunterPurchase',
    isTimerOn: true,
    questAmount: 15,
    text: '제목',
  };
  expect(openByCommand('commonPurchaseReward.', payload, 0.1)).toMatchObject([
    ['GrovioNewBrandDealScreen', { title: '제목', timer: 15 }],
  ]);
  expect(openByCommand('commonPurchaseReward.', { ...payload, isCPSGoods: true })).toMatchObject([
    ['GrovioPurchaseScreenNew', { data: { questAmount: 15 } }],
  ]);
});

test('reads `crop` and `key` from a harvest URL', () => {
  const url = 'https://farm.test/#openGrovioapple&key=k1';
  expect(parseHarvestUrl(url, '#openGrovio')).toEqual({ crop: 'apple', key: 'k1' });
});

test.each(['https://farm.test/#openGrovio', 'https://farm.test/#openGrovio../../users'])(
  'returns an empty `crop` for the invalid URL %s',
  (url) => {
    expect(parseHarvestUrl(url, '#openGrovio')).toEqual({ crop: '', key: undefined });
  },
);
