import { BackendApis } from '../net/BackendApis';
import { UserStore } from '../stores/UserStore';
import { AppLovinAdManager } from './AppLovinAdManager';

/** Like the SDK, keeps only one listener per event. */
const fakeAds = () => {
  const heard: Record<string, (info: object) => void> = {};
  const ads = {
    heard,
    isAdReady: jest.fn(async () => true),
    loadAd: jest.fn(),
    showAd: jest.fn(),
  };
  return new Proxy(ads, {
    get: (target, name: string) =>
      name in target
        ? target[name as keyof typeof target]
        : (listener: (info: object) => void) => {
            heard[name] = listener;
          },
  });
};

jest.mock('../platform/adMediation', () => ({
  adMediation: {
    AppLovinMAX: {
      isInitialized: async () => false,
      initialize: jest.fn(async () => {}),
      setCreativeDebuggerEnabled: jest.fn(),
      setMuted: jest.fn(),
      setUserId: jest.fn(),
    },
    RewardedAd: undefined,
    InterstitialAd: undefined,
  },
}));
const { adMediation } = jest.requireMock('../platform/adMediation');

const page = { send: jest.fn() };
const events = jest.spyOn(BackendApis, 'saveAdEventLog').mockResolvedValue(undefined);
const logged = () => events.mock.calls.map(([{ eventType }]) => eventType);

beforeEach(async () => {
  jest.useFakeTimers();
  adMediation.RewardedAd = fakeAds();
  adMediation.InterstitialAd = fakeAds();
  jest.spyOn(BackendApis, 'saveAdRevenueLog').mockResolvedValue(undefined);
  jest.spyOn(BackendApis, 'getAdUnitId').mockResolvedValue({
    status: 200,
    data: ['rewarded', 'interstitial'].map((adType) => ({ adType, ad_unit_id: `unit ${adType}` })),
  });
  UserStore.changeUserInfo({ _id: 'user' });
  await AppLovinAdManager.initialize(page);
  page.send.mockClear();
  events.mockClear();
});
afterEach(() => jest.useRealTimers());

test('a rewarded ad that fails to load is retried 20 times with increasing delays', () => {
  const { heard, loadAd } = adMediation.RewardedAd;
  loadAd.mockClear();
  for (let attempt = 1; attempt <= 20; attempt++) {
    heard.addAdLoadFailedEventListener({ code: -1 });
    jest.advanceTimersByTime(attempt * 250 - 1);
    expect(loadAd).toHaveBeenCalledTimes(attempt - 1);
    jest.advanceTimersByTime(1);
    expect(loadAd).toHaveBeenCalledTimes(attempt);
  }
  heard.addAdLoadFailedEventListener({ code: -1 });
  jest.runAllTimers();
  expect(loadAd).toHaveBeenCalledTimes(20);
  expect(logged().at(-1)).toBe('rewarded_ad_max_retry_exceeded');
  expect(page.send).toHaveBeenCalledTimes(20);
  heard.addAdLoadedEventListener({});
  heard.addAdLoadFailedEventListener({ code: -1 });
  jest.advanceTimersByTime(250);
  expect(loadAd).toHaveBeenCalledTimes(21);
});

test('notifies the page and other listeners of each reward', () => {
  const follower = { send: jest.fn() };
  const stop = AppLovinAdManager.addListener(follower);
  adMediation.RewardedAd.heard.addAdReceivedRewardEventListener({ placement: 'EGG' });
  adMediation.RewardedAd.heard.addAdHiddenEventListener({ placement: 'EGG' });
  adMediation.InterstitialAd.heard.addAdHiddenEventListener({ placement: 'GAME' });
  stop();
  const rewards = [
    { type: 'notifyAdReward', placement: 'EGG' },
    { type: 'notifyAdReward', placement: 'GAME' },
  ];
  expect(page.send.mock.calls.flat()).toEqual(rewards);
  expect(follower.send.mock.calls.flat()).toEqual(rewards);
});

test.each([
  [
    'sends an empty object if the custom data is missing',
    'rewarded',
    'EGG',
    undefined,
    ['unit rewarded', 'EGG', '{}'],
  ],
  [
    'sends an empty text if the custom data is null',
    'rewarded',
    'EGG',
    null,
    ['unit rewarded', 'EGG', ''],
  ],
  ['logs a missing placement', 'rewarded', '', undefined, 'ad_failed_to_show_placement_not_found'],
  [
    'logs an ad type without an ad unit',
    'banner',
    'EGG',
    undefined,
    'ad_failed_to_show_ad_unit_id_not_found',
  ],
])('%s', async (_label, kind, placement, customData, expected) => {
  await AppLovinAdManager.showAd(kind, placement, customData);
  const { showAd } = adMediation.RewardedAd;
  if (typeof expected === 'string') expect(logged()).toEqual([expected]);
  else expect(showAd).toHaveBeenCalledWith(...expected);
});
