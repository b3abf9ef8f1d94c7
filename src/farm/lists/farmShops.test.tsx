import { FlashList } from '@shopify/flash-list';
import { act, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { fixtureProducts, products } from '../../../backend/seeds/productList';
import { testBackend } from '../../../backend/startTestBackend';
import { entryPointOf } from '../../navigation/entryPoint';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen, waitForScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import { press } from '../../platform/pressInTest';
import { ItemStore } from '../../stores/ItemStore';
import { signInForTest } from '../../stores/signInForTest';
import { UserStore } from '../../stores/UserStore';
import { BrandDealsOfToday } from '../BrandDealsOfToday';
import { AllBrandDealScreen } from './AllBrandDealScreen';
import { GrovioAdPurchaseScreen } from './GrovioAdPurchaseScreen';
import { GrovioCPMPurchaseScreen } from './GrovioCPMPurchaseScreen';
import { GrovioDealScreen } from './GrovioDealScreen';
import { GrovioFastArrivalShopScreen } from './GrovioFastArrivalShopScreen';
import { GrovioHarvestScreen } from './GrovioHarvestScreen';
import { GrovioPurchaseScreen } from './GrovioPurchaseScreen';
import { GrovioWinnerDealScreen } from './GrovioWinnerDealScreen';

const backend = testBackend();
afterEach(() => jest.restoreAllMocks());
const farm = { _id: 'farm', itemType: 'potato', createdAt: '2024-01-01T00:00:00.000Z' };
const open = async (Screen: ComponentType, params: object = {}, more: object = {}) => {
  await signInForTest(backend, { phoneNumber: '01099990000', farm: { ...farm, ...more } });
  await UserStore.loadToggles();
  const otherScreens = { BrandDealScreen: null, SelfAuthenticationScreen: null };
  await openScreen({ List: null, Screen, ...otherScreens }, 'Screen', params);
};

test.each<[string, ComponentType, object, boolean]>([
  [
    'a deal list of the game promises a reward for purchases',
    GrovioDealScreen,
    { dealType: 'newBrandDeal' },
    true,
  ],
  [
    'the list of all brand deals promises a reward if the game opened it',
    AllBrandDealScreen,
    { enteringComponent: 'Grovio_allBrandDealPurchase' },
    true,
  ],
  [
    'the list of all brand deals promises no reward if the home screen opened it',
    AllBrandDealScreen,
    { enteringComponent: 'Home' },
    false,
  ],
])('%s', async (...list) => {
  const [, Screen, params, isCredited] = list;
  await open(Screen, params);
  expect(entryPointOf(ItemStore.journeyBlock).service === 'Grovio').toBe(isCredited);
  expect(screen.queryAllByLabelText('구매 혜택 안내')).toHaveLength(isCredited ? 1 : 0);
});

test("GrovioWinnerDealScreen hides products that aren't cheaper than at the competitor", async () => {
  const prices: [string, number][] = [
    ['사과', 12_000],
    ['배', 10_000],
  ];
  jest.spyOn(BackendApis, 'getWinnerItemIndices').mockResolvedValue({
    status: 200,
    data: prices.map(([itemWinnerItemId, price]) => ({ itemWinnerItemId, price })),
  });
  jest.spyOn(BackendApis, 'getWinnerItemInfo').mockResolvedValue({
    status: 200,
    data: prices.map(([_id]) => ({ _id, itemTitle: _id, teamPurchasePrice: 10_000 })),
  });
  await open(GrovioWinnerDealScreen);
  await screen.findByText('사과');
  expect(screen.queryByText('배')).toBeNull();
});

test.each([
  ['closed for users who started their farm long ago', farm.createdAt, /이제 재입장이 불가합니다/],
  ['open for users who have just started their farm', new Date().toISOString(), /이벤트 종료까지/],
])('the newcomer shop is %s', async (_label, createdAt, expectedText) => {
  await open(GrovioPurchaseScreen, { grovioRewardType: 'newbieWater' }, { createdAt });
  screen.getByText('그로비오 새친구 전용');
  await screen.findByText(expectedText);
  expect(ItemStore.journeyBlock).toBe('Grovio_newbiePurchaseWaterRewardScreen');
});

test.each([
  ['asks unverified users to verify it', {}],
  ["doesn't ask users with `authenticateException`", { authenticateException: true }],
  ["doesn't ask verified users", { isVerified: true }],
])('when a harvest requires a verified identity, %s', async (_label, more) => {
  const getAuthenticatedUsers = jest.spyOn(BackendApis, 'getAuthenticatedUsers');
  const getFarm = jest.spyOn(BackendApis, 'getSpecificOngoingGrovioInfo');
  if ('isVerified' in more) getAuthenticatedUsers.mockResolvedValue({ status: 200, data: [{}] });
  const itemId = fixtureProducts.farmHarvest._id;
  const toggles = [{ authenticateUsers: true, abRatio: [0, 100] }];
  await backend.simulate('toggles', { toggles });
  await open(GrovioHarvestScreen, { itemId }, more);
  await screen.findAllByTestId('product-card');
  if ('authenticateException' in more) {
    await act(() => Promise.all(getFarm.mock.results.map(({ value }) => value)));
    expect(getAuthenticatedUsers).not.toHaveBeenCalled();
    expect(screen.queryByText('인증하기')).toBeNull();
    return;
  }
  if ('isVerified' in more) {
    await waitFor(() => expect(getAuthenticatedUsers).toHaveBeenCalled());
    await act(async () => {});
    expect(screen.queryByText('인증하기')).toBeNull();
    return;
  }
  await press('인증하기');
  await waitForScreen('SelfAuthenticationScreen');
});

test.each(['모두 보기', '오늘의 브랜드딜 모두 보기'])(
  'the button "%s" opens all brand deals',
  async (button) => {
    const onPressMore = jest.fn();
    const getBrandDealBanners = jest.spyOn(BackendApis, 'getBrandDealBanners');
    await open(() => (
      <BrandDealsOfToday
        enteringComponent="door"
        isFrom="list"
        moreText="모두 보기"
        onPressMore={onPressMore}
      />
    ));
    await press(button);
    expect(navigationRef.getCurrentRoute()).toMatchObject({
      name: 'BrandDealScreen',
      params: { enteringComponent: 'door' },
    });
    // Requests horizontal banners, because vertical banners would be cropped.
    expect(getBrandDealBanners).toHaveBeenCalledWith('horizontal');
    expect(onPressMore).toHaveBeenCalledTimes(button === '모두 보기' ? 1 : 0);
  },
);

const { fastArrival, couponAndDeal, countdownDeal } = fixtureProducts;
test.each<[string, ComponentType, object, { title: string }[]]>([
  ['products with fast delivery', GrovioFastArrivalShopScreen, {}, [fastArrival]],
  [
    "the products whose ids the game's page has passed",
    GrovioAdPurchaseScreen,
    { itemIds: [couponAndDeal._id, countdownDeal._id] },
    [couponAndDeal, countdownDeal],
  ],
])('a shop of the game shows %s', async (_label, Screen, params, expectedProducts) => {
  await open(Screen, { ...params, enteringComponent: 'Grovio_shop' });
  for (const { title } of expectedProducts) await screen.findByText(title);
  expect(screen.queryByText(fixtureProducts.shipsToday.title)).toBeNull();
  expect(ItemStore.journeyBlock).toBe('Grovio_shop');
});

const createItems = (count: number, from: number) =>
  Array.from({ length: count }, (_, index) => ({
    _id: `${from + index}`,
    itemTitle: `상품 ${from + index}`,
  }));
test.each<[string, ComponentType, object, (start: number) => object, number[]]>([
  [
    'getDealItemsByType',
    GrovioDealScreen,
    { dealType: 'newBrandDeal' },
    (start) => createItems(start ? 3 : 32, start),
    [0, 32, 35],
  ],
  [
    'getBrandDealItems',
    AllBrandDealScreen,
    {},
    (start) => createItems(start ? 3 : 32, start),
    [0, 32, 64],
  ],
])('a list from %s loads pages until one is empty', async (name, Screen, ...list) => {
  const [params, createPage, starts] = list;
  const requestedStarts: number[] = [];
  jest
    .spyOn(BackendApis, name as 'getBrandDealItems')
    .mockImplementation(async (...requestArguments) => {
      const start = Number(requestArguments.at(-1));
      requestedStarts.push(start);
      return { status: 200, data: start < starts.at(-1)! ? createPage(start) : [] } as never;
    });
  await open(Screen, params);
  await screen.findByText('상품 0');
  for (const _ of starts)
    await act(async () => screen.UNSAFE_getByType(FlashList).props.onEndReached());
  expect(requestedStarts).toEqual(starts);
});

test('loads advertised products page by page', async () => {
  const getValidAdSetList = jest.spyOn(BackendApis, 'getValidAdSetList');
  const ads = products.slice(0, 25).map(({ _id: itemId }) => ({ itemId, adSetId: 'ad' }));
  await open(GrovioCPMPurchaseScreen, { itemInfoList: ads });
  await screen.findAllByTestId('product-card');
  await act(async () => screen.UNSAFE_getByType(FlashList).props.onEndReached());
  expect(getValidAdSetList.mock.calls).toEqual([[ads.slice(0, 20)], [ads.slice(20)]]);
});

test('shows products when the screen opens without a list of ads', async () => {
  await open(GrovioCPMPurchaseScreen, { enteringComponent: 'Grovio_waterBrowsingAd' });
  await screen.findAllByTestId('product-card');
});
