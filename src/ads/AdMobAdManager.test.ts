/*
 * Checks when rewarded and interstitial ads are requested, shown and reported, using fake ads that
 * do nothing until a test emits an event. `prepare` starts a request, the test then plays the part
 * of Google's SDK through `emit`, and the messages to `page` and the logged events show the
 * result. `AdMobAdManager` keeps its state in module variables that outlive a test, so a test has
 * to finish each load that it starts, or the next one finds the manager busy.
 */
import { BackendApis } from '../net/BackendApis';
import { UserStore } from '../stores/UserStore';
import { AdMobAdManager } from './AdMobAdManager';
import { AppLovinAdManager } from './AppLovinAdManager';
import { getRewardedAdProvider } from './getRewardedAdProvider';
import { TestAdMobAdManager } from './TestAdMobAdManager';

const fakeAd = (adUnitId: string) => {
  const listeners: [type: string, listener: (payload?: unknown) => void][] = [];
  const ad = {
    adUnitId,
    loaded: false,
    load: jest.fn(),
    removeAllListeners: jest.fn(),
    show: jest.fn(async () => {
      // As a shown ad is used up, it has to load again before the next `show`.
      ad.loaded = false;
    }),
    addAdEventListener: (...entry: (typeof listeners)[number]) => {
      listeners.push(entry);
      return () => void listeners.splice(listeners.indexOf(entry), 1);
    },
    emit(type: string, payload?: unknown) {
      // Matches both 'loaded' of interstitial ads and 'rewarded_loaded'.
      if (type.endsWith('loaded')) ad.loaded = true;
      // Loops over a copy, because a listener can remove listeners: 'closed' runs `cleanup`, which
      // would otherwise make the loop skip entries.
      for (const [name, listener] of [...listeners]) if (name === type) listener(payload);
    },
  };
  return ad;
};
const createdAds: ReturnType<typeof fakeAd>[] = [];
const getLatestAd = () => createdAds.at(-1)!;

// Both ad types share one mock, so `getLatestAd` finds either. Jest hoists this factory above
// `fakeAd`, so `beforeEach` adds the implementation.
jest.mock('../platform/googleAds', () => {
  const ads = { createForAdRequest: jest.fn() };
  return {
    googleAds: {
      MobileAds: () => ({ initialize: async () => {}, setRequestConfiguration: async () => {} }),
      RewardedAd: ads,
      InterstitialAd: ads,
    },
  };
});
const { googleAds } = jest.requireMock('../platform/googleAds');
// WEMPA and WELL have no entry, so the tests can see them fall back to the unit of `farm`.
jest.mock('./adUnits', () => {
  const units: Record<string, string> = {
    farm: 'shared unit',
    EGG: 'unit of eggs',
    KESHO_MISSION_REWARD: 'unit of Kesho',
    BRAIN_TEASER: 'unit of puzzles',
  };
  return { adUnitId: (name: string) => units[name] ?? '' };
});

const page = { send: jest.fn() };
const getSentTypes = () => page.send.mock.calls.map(([{ type }]) => type);
/**
 * The manager catches load errors and only logs them, so this spy is where a test can see them.
 */
const events = jest.spyOn(BackendApis, 'recordAdMobAdEventLog').mockResolvedValue(undefined);

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  googleAds.RewardedAd.createForAdRequest.mockImplementation((unit: string) => {
    if (!unit) throw new Error('An ad needs a unit.');
    createdAds.push(fakeAd(unit));
    return getLatestAd();
  });
  // Without a user ID, `initializeAdMob` returns early and Google's ads aren't started.
  UserStore.changeUserInfo({ _id: 'user' });
});
afterEach(() => jest.useRealTimers());

/**
 * Returns the promise inside an object, because an async function that returned it directly would
 * wait for the ad to load, which happens only once the test emits an event. Advancing by 0 ms lets
 * the start of the SDK finish, so that the ad exists.
 */
async function prepare(product: string) {
  const preparation = AdMobAdManager.prepareAd({ product, ref: page });
  await jest.advanceTimersByTimeAsync(0);
  return { ad: getLatestAd(), preparation };
}

test('shows the prepared ad only for its own placement', async () => {
  const { ad, preparation } = await prepare('KESHO');
  expect(googleAds.RewardedAd.createForAdRequest.mock.lastCall).toEqual([
    'unit of Kesho',
    expect.objectContaining({
      serverSideVerificationOptions: {
        userId: 'user',
        customData: '{"product":"KESHO","placement":"KESHO_MISSION_REWARD"}',
      },
    }),
  ]);
  // The second request is ignored, because the first ad is still loading.
  await AdMobAdManager.prepareAd({ product: 'WEMPA', ref: page });
  expect(getLatestAd()).toBe(ad);
  ad.emit('rewarded_loaded');
  // The manager stays busy until this promise settles, and `showAd` does nothing while it is busy.
  await preparation;
  expect(page.send.mock.calls).toEqual([
    [{ type: 'rewardAdMobAdReady', isRewardedAdReady: true, placement: 'KESHO_MISSION_REWARD' }],
  ]);

  await AdMobAdManager.showAd({ adType: 'rewarded', placement: 'WEMPA_MISSION_REWARD' });
  expect(ad.show).not.toHaveBeenCalled();
  const request = { adType: 'rewarded', placement: 'KESHO_MISSION_REWARD' };
  await AdMobAdManager.showAd(request);
  expect(ad.show).toHaveBeenCalledTimes(1);
  ad.emit('rewarded_earned_reward');
  expect(getSentTypes()).toEqual(['rewardAdMobAdReady', 'notifyAdReward']);

  // The ad is used up, so `showAd` loads it again, waits 1000 ms and then checks every 100 ms. The
  // check at 1500 ms still fails; the ad loads right after it and is shown at 1600 ms.
  const second = AdMobAdManager.showAd(request);
  await jest.advanceTimersByTimeAsync(1500);
  ad.emit('rewarded_loaded');
  await jest.advanceTimersByTimeAsync(100);
  await second;
  expect(ad.show).toHaveBeenCalledTimes(2);
});

test("an ad that fails to load doesn't block other ads", async () => {
  const { ad, preparation } = await prepare('KESHO');
  ad.emit('error', 'no fill');
  await preparation;
  // The ad's listener logs the first event. It then rejects the load, and `runExclusively` logs
  // the second one instead of passing the error on to the caller.
  expect(events.mock.calls.map(([event]) => event)).toEqual([
    expect.objectContaining({ eventType: 'rewarded_ad_error', errorInfo: 'no fill' }),
    { error: 'Error: [Google AdMob] addAdEventListener error no fill' },
  ]);
  expect(getSentTypes()).toEqual([]);
  expect((await prepare('WEMPA')).ad).not.toBe(ad);
  // This placement has no ad unit of its own.
  expect(getLatestAd().adUnitId).toBe('shared unit');
  // Finishes this load, so that the manager isn't busy when the next test starts.
  getLatestAd().emit('rewarded_loaded');
});

test('loads one interstitial ad at a time, and shows it once', async () => {
  // Lets pending promise callbacks run first, because `loadInterstitial` does nothing while the
  // manager is busy.
  await jest.advanceTimersByTimeAsync(0);
  expect(await AdMobAdManager.showInterstitial()).toBe(false);
  AdMobAdManager.loadInterstitial('BRAIN_TEASER');
  const interstitial = getLatestAd();
  expect(interstitial.adUnitId).toBe('unit of puzzles');
  AdMobAdManager.loadInterstitial('BRAIN_TEASER');
  expect(getLatestAd()).toBe(interstitial);
  interstitial.emit('loaded');

  const { ad, preparation } = await prepare('KESHO');
  // The interstitial ad has already loaded, so this cleanup must not end the busy state of the
  // rewarded ad. If it did, the request for WEMPA would create another ad.
  AdMobAdManager.cleanup();
  await AdMobAdManager.prepareAd({ product: 'WEMPA', ref: page });
  expect(getLatestAd()).toBe(ad);
  ad.emit('rewarded_loaded');
  await preparation;

  AdMobAdManager.loadInterstitial('BRAIN_TEASER');
  getLatestAd().emit('loaded');
  expect(await AdMobAdManager.showInterstitial()).toBe(true);
  // The first call has already taken the ad out of the manager, so there is nothing left to show.
  expect(await AdMobAdManager.showInterstitial()).toBe(false);
});

test('each placement of the farm has its own ad', async () => {
  const request = (placement: string) => ({
    placement,
    product: 'GROVIO',
    ref: { send: jest.fn() },
    userId: 'user',
    adType: 'rewarded',
  });
  const [egg, well] = [request('EGG'), request('WELL')];
  await TestAdMobAdManager.prepareAd(egg);
  const eggAd = getLatestAd();
  await TestAdMobAdManager.prepareAd(well);
  const wellAd = getLatestAd();
  expect([eggAd.adUnitId, wellAd.adUnitId]).toEqual(['unit of eggs', 'shared unit']);
  // The ad for this placement is still loading, so no other is created and the latest one remains
  // that of the well.
  await TestAdMobAdManager.prepareAd(egg);
  expect(getLatestAd()).toBe(wellAd);
  expect(googleAds.RewardedAd.createForAdRequest.mock.calls[0][1]).toMatchObject({
    serverSideVerificationOptions: {
      userId: 'user',
      customData: '{"product":"GROVIO","placement":"EGG"}',
    },
  });

  eggAd.emit('rewarded_loaded');
  expect(egg.ref.send).toHaveBeenCalledWith({
    type: 'rewardAdMobAdReady',
    isRewardedAdReady: true,
    placement: 'EGG',
  });
  await TestAdMobAdManager.showAd(egg);
  expect([eggAd.show.mock.calls.length, wellAd.show.mock.calls.length]).toEqual([1, 0]);
  eggAd.emit('rewarded_earned_reward');
  expect(egg.ref.send).toHaveBeenLastCalledWith({ type: 'notifyAdReward' });
  expect(well.ref.send).not.toHaveBeenCalled();

  const earn = jest.spyOn(BackendApis, 'recordAdMobAdRevenueLog').mockResolvedValue(undefined);
  eggAd.emit('paid', { value: 0.02, precision: 3 });
  expect(earn).toHaveBeenCalledWith(
    expect.objectContaining({ placement: 'EGG', revenue: 0.02, revenuePrecision: 3 }),
  );

  // After an ad was closed or has failed, a new one is created.
  eggAd.emit('closed');
  wellAd.emit('error', 'no fill');
  for (const [nextPlacement, firstPlacement] of [
    [egg, eggAd],
    [well, wellAd],
  ] as const) {
    // Copies the list before the request, because `createdAds` itself will contain the new ad
    // afterwards.
    const otherAds = [...createdAds];
    await TestAdMobAdManager.prepareAd(nextPlacement);
    expect(otherAds).not.toContain(getLatestAd());
    expect(getLatestAd().adUnitId).toBe(firstPlacement.adUnitId);
  }
});

test.each([
  ['WEMPA', 'admobWempa0624'],
  ['KESHO', 'admobKesho0624'],
  ['WATERMELON', 'admobWaterMelon0624'],
] as const)(
  "the service %s shows Google's ads to only one of its two test groups",
  async (product, name) => {
    const [google, otherAds] = [AdMobAdManager, AppLovinAdManager].map((manager) =>
      jest.spyOn(manager, 'showAd').mockResolvedValue(),
    );
    const prepare = jest.spyOn(AdMobAdManager, 'prepareAd').mockResolvedValue();
    const ad = { adType: 'rewarded', placement: 'EGG' };
    // With the ratio [0, 100] the user gets Google's ads, and with [100, 0] those of
    // `AppLovinAdManager`.
    UserStore.setToggles([{ [name]: true, abRatio: [0, 100] }]);
    await getRewardedAdProvider(product).prepare(page);
    await getRewardedAdProvider(product).show(ad);
    expect(prepare).toHaveBeenCalledWith({ product, ref: page });
    expect(google).toHaveBeenCalledWith(ad);
    expect(otherAds).not.toHaveBeenCalled();
    UserStore.setToggles([{ [name]: true, abRatio: [100, 0] }]);
    await getRewardedAdProvider(product).show(ad);
    expect(otherAds).toHaveBeenCalledWith('rewarded', 'EGG');
    // `clearAllMocks` keeps replaced implementations, so without this, tests that run later would
    // call these stubs instead of the real manager.
    for (const spy of [google, otherAds, prepare]) spy!.mockRestore();
  },
);
