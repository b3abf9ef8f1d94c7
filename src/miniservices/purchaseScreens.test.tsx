import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { testBackend } from '../../backend/startTestBackend';
import { DramaPurchaseScreen } from '../farm/lists/DramaPurchaseScreen';
import { LokriPurchaseScreen } from '../farm/lists/LokriPurchaseScreen';
import { PemziWinnerDealScreen } from '../farm/lists/PemziWinnerDealScreen';
import { findTextsWithFrozenClock, freezeClock, passSeconds } from '../missions/clockInTest';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { press } from '../platform/pressInTest';
import { ItemStore } from '../stores/ItemStore';
import { MissionStore } from '../stores/MissionStore';
import { signInForTest } from '../stores/signInForTest';
import {
  JolvyPurchaseScreen,
  KeshoPurchaseScreen,
  PemziPurchaseScreen,
  TreasureHuntMissionPurchaseScreen,
} from './purchaseScreens';

// Lists need a size to render rows.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () =>
  jest.requireActual('../ui/lists/createListLayoutMock').createListLayoutMock(900, 900),
);

const backend = testBackend();

beforeEach(async () => {
  freezeClock();
  await signInForTest(backend, { phoneNumber: '01099990000' });
});
afterEach(() => jest.useRealTimers());

const countdown = '초간 구경하면 보상을 받아요';
const missionOf = (enteringComponent: string) => ({
  enteringComponent,
  isTimerOn: true,
  timeStamp: new Date(Date.now() + 10_000).toISOString(),
  timerText: countdown,
  text: '상점 이름',
});
type Mission = ReturnType<typeof missionOf>;

test.each<[string, ComponentType, (mission: Mission) => object, string, string, object]>([
  [
    'Pemzi_special',
    PemziPurchaseScreen,
    (commonPurchaseReward) => ({ commonPurchaseReward }),
    '/pemzi/data',
    '축하합니다! 토브카에서 보상을 확인하세요!',
    { value: 'Pemzi_special' },
  ],
  [
    'Pemzi_basicPurchase',
    PemziWinnerDealScreen,
    (commonPurchaseReward) => ({ commonPurchaseReward }),
    '/pemzi/data',
    '축하합니다! 토브카에서 보상을 확인하세요!',
    { value: 'Pemzi_basicPurchase' },
  ],
  [
    'Kesho_mission',
    KeshoPurchaseScreen,
    (payload) => ({ payload }),
    '/user/reward/browsing',
    '축하합니다! 케쇼에서 보상을 확인하세요!',
    { payload: { enteringComponent: 'Kesho_mission' } },
  ],
  [
    'Jolvy_mission',
    JolvyPurchaseScreen,
    (mission) => mission,
    '/common/reward/browsing',
    '축하합니다! 상점 이름에서 보상을 확인하세요!',
    { payload: { enteringComponent: 'Jolvy_mission' } },
  ],
  [
    'TreasureHunt_mission',
    TreasureHuntMissionPurchaseScreen,
    (payload) => ({ payload }),
    '/treasureHunt/browsing/reward',
    '축하합니다! 보물찾기에서 보상을 확인하세요!',
    { payload: { enteringComponent: 'TreasureHunt_mission' } },
  ],
  [
    'Drama_mission',
    DramaPurchaseScreen,
    (mission) => ({ ...mission, text: '드라마로 돌아가세요' }),
    '/mission/browsing',
    '드라마로 돌아가세요',
    { payload: { enteringComponent: 'Drama_mission' } },
  ],
])('%s claims the reward when the countdown ends', async (...mission) => {
  const [label, Screen, paramsOf, path, expectedText, expectedBody] = mission;
  await openScreen({ List: null, Screen }, 'Screen', paramsOf(missionOf(label)));
  screen.getByText(countdown);
  expect(ItemStore.journeyBlock).toBe(label);
  await passSeconds(8 * 1.2);
  expect(await backend.callLocalApi(`requests?path=${path}`)).toEqual([]);
  await passSeconds(3 * 1.2);
  await findTextsWithFrozenClock(expectedText);
  const [request] = await backend.waitForRequests(path);
  expect(request!.body).toMatchObject(expectedBody);
});

test.each<[string, ComponentType, (mission: Mission) => object, object]>([
  [
    'Pemzi_special',
    PemziPurchaseScreen,
    (commonPurchaseReward) => ({ commonPurchaseReward }),
    { pemziEnteringComponent: 'Pemzi_special' },
  ],
  ['Drama_shop', DramaPurchaseScreen, (mission) => mission, { enteringComponent: 'Drama_shop' }],
  ['Lokri_shop', LokriPurchaseScreen, (mission) => mission, { enteringComponent: 'Lokri_shop' }],
  [
    'TreasureHunt_mission',
    TreasureHuntMissionPurchaseScreen,
    (payload) => ({ payload }),
    { enteringComponent: 'TreasureHunt_mission' },
  ],
])(
  'the shop "%s" passes its name to the search screen and the product page',
  async (label, ...shop) => {
    const [Screen, paramsOf, expectedParams] = shop;
    await ItemStore.initialLoadDataAssets();
    const screens = { List: null, Screen, SearchScreen: null, ProductDetailScreen: null };
    await openScreen(screens, 'Screen', paramsOf(missionOf(label)));
    await press(/^검색/);
    expect(navigationRef.getCurrentRoute()).toMatchObject({
      name: 'SearchScreen',
      params: expectedParams,
    });
    act(() => navigationRef.goBack());
    const [price] = await findTextsWithFrozenClock(/^[\d,]+원$/);
    await act(async () => fireEvent.press(price!));
    expect(navigationRef.getCurrentRoute()).toMatchObject({
      name: 'ProductDetailScreen',
      params: { enteringComponent: label },
    });
  },
);

test('`PemziWinnerDealScreen` rewards browsing only for the mission `Pemzi_basicPurchase`', async () => {
  const commonPurchaseReward = { ...missionOf('Pemzi_special'), rewardText: '구매하면 받아요' };
  const params = { commonPurchaseReward };
  await openScreen({ List: null, PemziWinnerDealScreen }, 'PemziWinnerDealScreen', params);
  screen.getByText('구매하면 받아요');
  await passSeconds(11 * 1.2);
  screen.getByText('구매하면 받아요');
  expect(await backend.callLocalApi('requests?path=/pemzi/data')).toEqual([]);
});

test('the lottery shop shows `rewardText` when no time is left', async () => {
  const mission = { ...missionOf('Lokri_mission'), rewardText: '구매하면 복권을 받아요' };
  MissionStore.setBrowsingMissionLeftSeconds(1);
  await openScreen({ List: null, LokriPurchaseScreen }, 'LokriPurchaseScreen', mission);
  screen.getByText(countdown);
  await act(async () => MissionStore.setBrowsingMissionLeftSeconds(0));
  screen.getByText('구매하면 복권을 받아요');
  expect(ItemStore.journeyBlock).toBe('Lokri_mission');
});
