import { act, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Linking } from 'react-native';
import { sellers } from '../../../backend/seeds/sellerList';
import { testBackend } from '../../../backend/startTestBackend';
import {
  findTextsWithFrozenClock,
  freezeClock,
  passSeconds,
  scrollForASecond,
} from '../../missions/clockInTest';
import { toRewardClaimResult } from '../../missions/useRewardClaim';
import { openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import { AuthStore } from '../../stores/AuthStore';
import { ItemStore } from '../../stores/ItemStore';
import { MissionStore } from '../../stores/MissionStore';
import { signInForTest } from '../../stores/signInForTest';
import { DailyCheckInCompatibleBrowsingMission } from '../missions/DailyCheckInCompatibleBrowsingMission';
import { WempaCompatibleMission } from '../missions/WempaCompatibleMission';
import { AllBrandDealScreen } from './AllBrandDealScreen';
import { BrowsingCPCVAdScreen } from './BrowsingCPCVAdScreen';
import { claimDailyWater, findQuestRewardRequest } from './findQuestRewardRequest';
import { GrovioAdPurchaseScreen } from './GrovioAdPurchaseScreen';
import { GrovioCPMPurchaseScreen } from './GrovioCPMPurchaseScreen';
import { GrovioDealScreen } from './GrovioDealScreen';
import { GrovioNewBrandDealScreen } from './GrovioNewBrandDealScreen';
import { GrovioPurchaseScreenNew } from './GrovioPurchaseScreenNew';
import { GrovioQuestLinkRecommendItem } from './GrovioQuestLinkRecommendItem';
import { GrovioQuestLinkTimeDeal } from './GrovioQuestLinkTimeDeal';
import { GrovioSellerFarmPurchaseScreen } from './GrovioSellerFarmPurchaseScreen';
import { GrovioWinnerDealScreen } from './GrovioWinnerDealScreen';

// Renders two rows, which is enough to scroll.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () =>
  jest.requireActual('../../ui/lists/createListLayoutMock').createListLayoutMock(900, 900),
);

const backend = testBackend();
const farm = { _id: 'farm', itemType: 'potato', createdAt: '2024-01-01T00:00:00.000Z' };

beforeEach(async () => {
  freezeClock();
  await signInForTest(backend, { phoneNumber: '01099990000', farm });
});
afterEach(() => jest.useRealTimers());

const open = (Screen: ComponentType, params: object) =>
  openScreen({ List: null, Screen }, 'Screen', params);
async function fetchFarmState() {
  const path = '/grovio-backend/games/local/state';
  return (await backend.call('GET', path, undefined, AuthStore.token)).data;
}

test.each<
  [
    label: string,
    words: string,
    goods: object,
    Screen: ComponentType,
    params?: object,
    thanks?: RegExp,
  ]
>([
  ['time deals', '물 30g', { water: 30 }, GrovioQuestLinkTimeDeal],
  [
    'time deals for the treasure hunt',
    '물 10g',
    { water: 10 },
    GrovioQuestLinkTimeDeal,
    { enteringComponent: 'Grovio_SelmuBrowsing' },
  ],
  [
    'products that cost more elsewhere',
    '물 10g',
    { water: 10 },
    GrovioWinnerDealScreen,
    { enteringComponent: 'Grovio_grovioWinnerDealScreenBrowsingQuest' },
  ],
  [
    'one type of deal',
    '물 30g',
    { water: 30 },
    GrovioDealScreen,
    { enteringComponent: 'Grovio_grovioBrandDealScreenBrowsingQuest', dealType: 'newBrandDeal' },
  ],
  [
    'the products of a seller',
    '물을 최대 20g',
    { water: 20 },
    GrovioSellerFarmPurchaseScreen,
    { sellerStoreId: sellers[0]!._id, enteringComponent: 'Grovio_sellerFarm', questTimer: 0.5 },
  ],
  [
    'all brand deals',
    '일반비료 2개',
    { fertilizer: 2 },
    AllBrandDealScreen,
    { enteringComponent: 'Grovio_allBrandDealPurchase', isTimerOn: true },
    /^이제 상품을 사면 일반비료 2개를 더/,
  ],
  [
    'the products of an advertiser',
    '물 30g',
    { water: 30 },
    GrovioAdPurchaseScreen,
    { isTimerOn: true, questTimer: 0.5, questRewardText: '초간 구경하면 물 30g을 받아요' },
  ],
  [
    'advertised products',
    '물 30g',
    { water: 30 },
    GrovioCPMPurchaseScreen,
    { questTimer: 0.5, enabledIntervalTimer: true, scrollQuestReward: '물 30g' },
  ],
  [
    'the brand deals of a quest',
    '물 30g',
    { water: 30 },
    GrovioNewBrandDealScreen,
    { enteringComponent: 'Grovio_grovioBrandDealScreenBrowsingQuest', timer: 30 },
  ],
  [
    "an advertiser's page",
    '물 30g',
    { water: 30 },
    BrowsingCPCVAdScreen,
    { parsedData: { params: { browsingTime: 30, rewardAmount: 30 } } },
  ],
])(
  'browsing %s for 30 seconds earns the promised reward',
  async (_label, expectedText, expectedGoods, ...list) => {
    const [Screen, params = {}, thanksText = /^축하합니다!/] = list;
    await open(Screen, params);
    const promisedReward = new RegExp(`초간 구경하면 ${expectedText}`);
    await findTextsWithFrozenClock(promisedReward);
    await passSeconds(28);
    screen.getByText(promisedReward);
    await passSeconds(3);
    await findTextsWithFrozenClock(thanksText);
    expect(await fetchFarmState()).toMatchObject({ water: 0, fertilizer: 0, ...expectedGoods });
  },
);

test("opening the app store from an advertiser's page completes the quest", async () => {
  const params = { url: 'https://a.example/', rewardAmount: 30, subparam: 'click' };
  await open(BrowsingCPCVAdScreen, { parsedData: { params } });
  const { onShouldStartLoadWithRequest: mayLoad } = screen.UNSAFE_getByType(
    'WebView' as never,
  ).props;
  expect(mayLoad({ url: 'https://a.example/more' })).toBe(true);
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  await act(async () => expect(mayLoad({ url: 'market://details?id=a' })).toBe(false));
  expect(openURL).toHaveBeenCalledWith('market://details?id=a');
  await findTextsWithFrozenClock(/^축하합니다!/);
  expect(await fetchFarmState()).toMatchObject({ water: 30 });
  const path = '/games/grovio-quest-list/complete/cpcv-ad-browsing';
  const [request] = await backend.waitForRequests(path);
  expect(request!.body).toMatchObject({ rewardAmount: 30, subparam: 'click' });
});

const inOneMinute = () => new Date(Date.now() + 60_000).toISOString();
const mission = { missionName: '구경 미션', unit: '개', rewardAmount: 3, defaultLeftTime: 60 };
test.each<[string, string[], object, ComponentType, () => object, promise?: string]>([
  [
    'fertilizer',
    ['축하합니다! 그로비오에서 보상을 확인하세요!'],
    { fertilizer: 1 },
    GrovioQuestLinkRecommendItem,
    () => ({ enteringComponent: 'Grovio_FertilizerBrwosingQuest' }),
    '고급비료 1개를',
  ],
  [
    'the water of the personalized shop',
    ['축하합니다! 그로비오에서 보상을 확인하세요!'],
    { water: 10 },
    GrovioPurchaseScreenNew,
    () => ({
      data: {
        enteringComponent: 'Grovio_personalizedShop',
        isTimerOn: true,
        timeStamp: inOneMinute(),
      },
    }),
  ],
  [
    'the daily water',
    ['축하합니다! 그로비오에서 보상을 확인하세요!'],
    { water: 10 },
    GrovioPurchaseScreenNew,
    () => ({
      data: {
        enteringComponent: 'Grovio_DailyPurchaseWaterRewardScreen',
        isTimerOn: true,
        timeStamp: inOneMinute(),
      },
    }),
  ],
  [
    'the reward of a mission of GrovioMainV2',
    ['축하합니다! 그로비오에서 보상을 확인하세요!'],
    { water: 10, finished: ['mission look'] },
    GrovioPurchaseScreenNew,
    () => ({
      data: { from: 'grovioV2', missionId: 'look', isTimerOn: true, timeStamp: inOneMinute() },
    }),
  ],
  [
    'a ticket for web comics',
    ['축하합니다!', '웹툰 이용권', '개'],
    { finished: ['webtoon browsing'] },
    WempaCompatibleMission,
    () => ({ ...mission, missionType: 'browsing', rewardTypeKor: '웹툰 이용권' }),
  ],
  [
    'pig food',
    ['축하합니다!', 'g'],
    {},
    DailyCheckInCompatibleBrowsingMission,
    () => ({ ...mission, missionType: 'browsingMission', rewardType: 'food' }),
  ],
  [
    'an envelope with points',
    ['축하합니다!', '오늘의 당첨금액'],
    {},
    DailyCheckInCompatibleBrowsingMission,
    () => ({ ...mission, missionType: 'pointBrowsingMission', rewardType: 'point' }),
  ],
])(
  'scrolling until the time is up earns %s',
  async (_label, expectedText, expectedGoods, ...list) => {
    const [Screen, paramsOf, promisedReward] = list;
    await ItemStore.initialLoadDataAssets();
    await open(Screen, paramsOf());
    const [price] = await findTextsWithFrozenClock(/^[\d,]+원$/);
    expect(MissionStore.browsingMissionLeftSeconds).toBe(60);
    await act(async () => MissionStore.setBrowsingMissionLeftSeconds(1));
    scrollForASecond(price!);
    if (promisedReward) screen.getByText(`초간 구경하면 ${promisedReward} 받아요`);
    for (const text of expectedText) await findTextsWithFrozenClock(text);
    expect(await fetchFarmState()).toMatchObject({ water: 0, fertilizer: 0, ...expectedGoods });
  },
);

test.each([
  ['Grovio_FertilizerBrwosingQuest', { fertilizer: 1 }],
  ['Grovio_SelmuBrowsing', { water: 10 }],
  ['Grovio_DailyPurchaseWaterRewardScreen', { water: 10 }],
])('claims the reward of the quest %s', async (enteringComponent, expectedGoods) => {
  await findQuestRewardRequest({ enteringComponent })!();
  expect(await fetchFarmState()).toMatchObject({ water: 0, fertilizer: 0, ...expectedGoods });
});

test('claiming the daily water fails if one of the responses is lost', async () => {
  jest.spyOn(BackendApis, 'grovioGiveReward').mockResolvedValueOnce(undefined);
  expect(toRewardClaimResult(await claimDailyWater())).toBe('failed');
});

test("`browsingQuestEnteringComponent` decides which quest's reward is claimed", async () => {
  await findQuestRewardRequest({
    enteringComponent: 'Grovio_SelmuBrowsing',
    isBrowsingQuestAvailable: true,
    browsingQuestEnteringComponent: 'Grovio_newQuest',
  })!();
  const [request] = await backend.waitForRequests(
    '/games/grovio-quest-list/complete/grovio-ad-browsing',
  );
  expect(request!.body).toMatchObject({ enteringComponent: 'Grovio_newQuest' });
});

test('claims the New Year quest at `/games/deal-event/clear`', async () => {
  await findQuestRewardRequest({ enteringComponent: 'Grovio_newYear2025' })!();
  expect(await backend.waitForRequests('/games/deal-event/clear')).toHaveLength(1);
});
