import { act, screen, waitFor } from '@testing-library/react-native';
import { setDateOffset } from '../../../backend/setDateOffset';
import { testBackend } from '../../../backend/startTestBackend';
import { scrollForASecond } from '../../missions/clockInTest';
import { openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { ItemStore } from '../../stores/ItemStore';
import { MissionStore } from '../../stores/MissionStore';
import { signInForTest } from '../../stores/signInForTest';
import { UserStore } from '../../stores/UserStore';
import { DailyCheckInCompatibleBrowsingMission } from './DailyCheckInCompatibleBrowsingMission';
import { WempaCompatibleMission } from './WempaCompatibleMission';

jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));
// Renders only a few rows, because the tests need only one product.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () =>
  jest.requireActual('../../ui/lists/createListLayoutMock').createListLayoutMock(900, 900),
);

const backend = testBackend();
beforeEach(async () => {
  await signInForTest(backend);
  await ItemStore.initialLoadDataAssets();
});
afterEach(() => setDateOffset(0));

const createReward = (rewardType: string) => ({ rewardType, rewardAmount: 5 });
const createPigReward = (missionType: string) => ({ missionType, rewardAmount: 5 });
const envelopes = { missionType: 'pointBrowsingMission', rewardType: 'point' };
const food = { missionType: 'browsingMission', rewardType: 'food' };
const purchaseRewardPrefix = 'check-in-purchase-reward-from-CheckIn_Browsing_';
const scrollHint = '스크롤 하면 시간이 줄어요';
const alreadyPaidText = '오늘은 이미 받았어요';

async function openMission(params: object, rewards: object[], pigRewards: object[] = []) {
  const result = { dailyCheckInRewardHistory: rewards };
  jest.spyOn(BackendApis, 'getTodayRewards').mockResolvedValue({ result } as never);
  jest.spyOn(BackendApis, 'getPigRewardHistory').mockResolvedValue({ data: pigRewards } as never);
  const Screen = DailyCheckInCompatibleBrowsingMission;
  await openScreen({ List: null, Screen }, 'Screen', params);
}

test.each<[string, object, object[], object[], string]>([
  [
    'is completed if the user already got the envelope of this mission today',
    envelopes,
    [createReward('time-attack-mission-pointBrowsingMission')],
    [],
    alreadyPaidText,
  ],
  [
    "isn't completed by the envelope of another mission",
    envelopes,
    [createReward('time-attack-mission-a')],
    [],
    scrollHint,
  ],
  [
    'is completed if the user already got the pig food of this mission today',
    food,
    [],
    [createPigReward('browsingMission')],
    alreadyPaidText,
  ],
  [
    "isn't completed by the pig food of another mission",
    food,
    [],
    [createPigReward('a')],
    scrollHint,
  ],
])('a mission %s', async (_label, params, rewards, ...moreColumns) => {
  const [pigRewards, expectedText] = moreColumns;
  await openMission(params, rewards, pigRewards);
  await screen.findByText(expectedText);
  const offers = screen.queryAllByText(/황금 돈봉투를 드려요!$/);
  expect(offers).toHaveLength(params === envelopes && expectedText === alreadyPaidText ? 1 : 0);
});

test('an open mission can be completed again after midnight', async () => {
  await openMission(food, [], [createPigReward('browsingMission')]);
  await screen.findByText(alreadyPaidText);
  jest.mocked(BackendApis.getPigRewardHistory).mockResolvedValue({ data: [] } as never);
  setDateOffset(86_400_000);
  await screen.findByText(scrollHint);
});

test.each([
  ['products show the reward for a purchase if no purchase was rewarded today', [], 1],
  [
    'products show no reward after a rewarded purchase',
    [createReward(`${purchaseRewardPrefix}${envelopes.missionType}`)],
    0,
  ],
])('%s', async (_label, rewards, promiseCount) => {
  await openMission(envelopes, rewards);
  await screen.findAllByText(/^[\d,]+원$/);
  await waitFor(() =>
    expect(Math.min(1, screen.queryAllByText(/황금봉투/).length)).toBe(promiseCount),
  );
});

test("shows today's envelopes and brand deals", async () => {
  const toggles = [{ dailyCheckInCost: true, abRatio: [100, 0] }];
  await backend.simulate('toggles', { toggles });
  await UserStore.loadToggles();
  const openedEnvelope = createReward('periodic-bonus-mission');
  const emptyEnvelope = { ...openedEnvelope, rewardAmount: 0 };
  await openMission(
    { ...envelopes, defaultLeftTime: 45, showEnvelopeList: true, showBrandDeal: true },
    [openedEnvelope, openedEnvelope, emptyEnvelope, createReward('a')],
  );
  await screen.findByText('45초 구경하고 돈봉투 받기');
  await waitFor(() =>
    expect(screen.UNSAFE_queryAllByProps({ source: 'EnvelopeOpenedCaptioned' }).length).toBe(2),
  );
  await screen.findByText('오늘의 브랜드딜');
  screen.getByRole('tab', { selected: true });
});

test('a mission that rewards purchases shows no countdown', async () => {
  const params = { missionType: 'purchase', missionName: '웹툰 상점' };
  await openScreen({ List: null, Screen: WempaCompatibleMission }, 'Screen', params);
  screen.getByText('웹툰 상점');
  expect(screen.queryByText(scrollHint)).toBeNull();
});

test.each([
  ['it was already paid today', 202, '이미 미션을 완료하셨어요'],
  ['the request fails', 500, '인터넷 연결이 불안정하여'],
])('shows an alert instead of the web comic reward if %s', async (_label, status, expectedText) => {
  const giveWempaMissionReward = jest.spyOn(BackendApis, 'giveWempaMissionReward');
  giveWempaMissionReward.mockResolvedValue({ status } as never);
  const Screen = WempaCompatibleMission;
  await openScreen({ List: null, Screen }, 'Screen', { missionType: 'browsing' });
  const [price] = await screen.findAllByText(/^[\d,]+원$/);
  act(() => MissionStore.setBrowsingMissionLeftSeconds(1));
  scrollForASecond(price!);
  await waitFor(() => expect(alert).toHaveBeenCalledTimes(1));
  expect(jest.mocked(alert).mock.calls[0]![1]).toContain(expectedText);
  expect(giveWempaMissionReward).toHaveBeenCalledWith({ type: 'browsing' });
  expect(ItemStore.journeyBlock).toBe('Wempa_browsing');
  expect(screen.queryByText('축하합니다!')).toBeNull();
});
