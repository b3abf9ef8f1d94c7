import { createCommandRunner } from '../../webview/pageCommands';
import { farmScreenCommands } from './farmCommands';
import { parseHarvestUrl } from './openHarvest';

const opened = (marker: string, said?: object, drawn = 0.9) => {
  jest.spyOn(Math, 'random').mockReturnValue(drawn);
  const go = { navigate: jest.fn(), push: jest.fn() };
  createCommandRunner()(
    `https://farm.test/#${marker}${said ? encodeURIComponent(JSON.stringify(said)) : ''}`,
    { table: farmScreenCommands(go as never) },
  );
  return [...go.navigate.mock.calls, ...go.push.mock.calls].map(([{ screen, prop }]) => [
    screen,
    prop,
  ]);
};

afterEach(() => jest.restoreAllMocks());

test.each([
  ['a rewarded shop', 'secretScratchReward', undefined, 'GrovioPurchaseScreen', 'secretScratch'],
  ['the shop of the puppy', 'puppyPurchaseReward.', undefined, 'GrovioPurchaseScreen', 'puppy'],
  ['the lottery', 'luckydrawPurchaseReward.', undefined, 'GrovioPurchaseScreen', 'luckydraw'],
  [
    'the shop for newcomers',
    'newbiePurchaseRewardWater',
    undefined,
    'GrovioPurchaseScreen',
    'newbieWater',
  ],
  ['the older list', 'purchaseRewardFert.', {}, 'GrovioPurchaseScreen', 'basic'],
  [
    'the older list for water',
    'purchaseRewardWater.',
    {},
    'GrovioPurchaseScreen',
    'dailyPurchaseWater',
  ],
  [
    'the shop for a friend',
    'purchaseForGganbu',
    undefined,
    'GrovioPurchaseScreen',
    'purchaseForGganbu',
  ],
])('%s opens with its kind of reward', (_, marker, said, screen, grovioRewardType) => {
  expect(opened(marker, said, 0.1)).toEqual([[screen, { grovioRewardType }]]);
});

test('testers always get the newer list, and the page has the last word on it', () => {
  const [[screen, params] = []] = opened('purchaseRewardFert.', { isTester: true, timer: 3 }, 0.1);
  expect(screen).toBe('GrovioNewBrandDealScreen');
  expect(params).toMatchObject({ timer: 3, scrollQuestReward: '물 10g', visibleSearch: true });
});

test('a name that begins like another one opens its own screen', () => {
  expect(opened('timeDealPurchaseNew.', { a: 1 })).toEqual([
    ['GrovioTimeDealScreenNew', { data: { a: 1 } }],
  ]);
  expect(opened('questTimeDeal.', { screen: 'X', enteringComponent: 'E' })).toEqual([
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
])('%s opens what it names, with what that earns', (marker, said, screen, params) => {
  expect(opened(marker, said)).toEqual([[screen, expect.objectContaining(params)]]);
});

test('a friend of a friend shops for the water of the day', () => {
  expect(opened('openGrovioAffiliation.', { zumivoInvitorId: 'u' })).toMatchObject([
    [
      'GrovioPurchaseScreenNew',
      {
        zumivoInvitorId: 'u',
        data: { enteringComponent: 'Grovio_DailyPurchaseWaterRewardScreen' },
      },
    ],
  ]);
});

test('a common purchase reward with a timer counts as long as the quest says', () => {
  const said = {
    enteringComponent: 'Grovio_missionHunterPurchase',
    isTimerOn: true,
    questAmount: 15,
    text: '제목',
  };
  expect(opened('commonPurchaseReward.', said, 0.1)).toMatchObject([
    ['GrovioNewBrandDealScreen', { title: '제목', timer: 15 }],
  ]);
  expect(opened('commonPurchaseReward.', { ...said, isCPSGoods: true })).toMatchObject([
    ['GrovioPurchaseScreenNew', { data: { questAmount: 15 } }],
  ]);
});

test.each([
  ['https://farm.test/#openGrovioapple&key=k1', { crop: 'apple', key: 'k1' }],
  ['https://farm.test/#openGrovio', { crop: '', key: undefined }],
  ['https://farm.test/#openGrovio../../users', { crop: '', key: undefined }],
])('the harvest in %s', (address, harvest) => {
  expect(parseHarvestUrl(address, '#openGrovio')).toEqual(harvest);
});
