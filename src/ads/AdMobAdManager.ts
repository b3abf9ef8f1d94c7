import { StatusBar } from 'react-native';
import { BackendApis } from '../net/BackendApis';
import { type FullScreenAd, googleAds } from '../platform/googleAds';
import { pause } from '../platform/pause';
import { UserStore } from '../stores/UserStore';
import type { AdEventTarget } from './AdEventTarget';
import { adUnitId } from './adUnits';
import {
  notifyAdReadiness,
  notifyRewardEarned,
  revenueFieldsOf,
  rewardedAdOptions,
  rewardedAdUnitIdOf,
  startGoogleAds,
} from './googleAdSettings';

interface Preparation {
  /** The service whose page requests the ad. */
  product: string;
  ref?: AdEventTarget;
  placement?: string;
}

/** After this time, an ad that hasn't loaded no longer blocks other ads. */
const timeoutMs = 30_000;

let isStarted = false;
let isBusy = false;
let isReady = false;
let rewarded: FullScreenAd | undefined;
let currentPlacement = '';
/** Also set if the ad failed to load. The next `showInterstitial` then returns `false`, and allows another load. */
let interstitial: FullScreenAd | undefined;
let stopListening: (() => void)[] = [];

/**
 * Runs the task, unless another task is still running. Stops waiting after `timeoutMs`, so that a stuck ad doesn't
 * block later ads.
 */
async function runExclusively(task: () => Promise<unknown>) {
  if (isBusy) return;
  isBusy = true;
  let timer: ReturnType<typeof setTimeout> | undefined;
  try {
    await Promise.race([
      task(),
      new Promise((_, reject) => {
        timer = setTimeout(reject, timeoutMs, new Error('The ad timed out.'));
      }),
    ]);
  } catch (error) {
    BackendApis.recordAdMobAdEventLog({ error: String(error) });
  } finally {
    clearTimeout(timer);
    isBusy = false;
  }
}

function load(ad: FullScreenAd, { product, ref, placement = '' }: Preparation) {
  const record = (eventType: string, extraFields: object = {}) =>
    BackendApis.recordAdMobAdEventLog({
      adUnitId: ad.adUnitId,
      eventType,
      userId: UserStore.userInfo._id,
      product,
      placement,
      ...extraFields,
    });
  return new Promise<void>((resolve, reject) => {
    ad.addAdEventListener('rewarded_loaded', () => {
      // Ignores this ad if a newer one has been requested.
      if (ad !== rewarded) return;
      isReady = true;
      notifyAdReadiness(ref, currentPlacement, true);
      resolve();
    });
    ad.addAdEventListener('error', (errorInfo) => {
      record('rewarded_ad_error', errorInfo ? { errorInfo } : {});
      reject(new Error(`[Google AdMob] addAdEventListener error ${errorInfo}`));
    });
    ad.addAdEventListener('opened', () => record('rewarded_ad_displayed'));
    ad.addAdEventListener('clicked', () => record('rewarded_ad_clicked'));
    ad.addAdEventListener('closed', () => StatusBar.setHidden(false));
    ad.addAdEventListener('paid', (detailInfo) =>
      BackendApis.recordAdMobAdRevenueLog({
        adUnitId: ad.adUnitId,
        eventType: 'rewarded_ad_paid',
        userId: UserStore.userInfo._id,
        product,
        placement,
        ...revenueFieldsOf(detailInfo),
      }),
    );
    ad.addAdEventListener('rewarded_earned_reward', () => {
      if (ad === rewarded) isReady = false;
      notifyRewardEarned(ref);
      record('rewarded_ad_rewarded');
    });
    ad.load();
  });
}

/** Shows Google's ads when a web page requests them. Prepares one rewarded ad at a time. */
export const AdMobAdManager = {
  async initializeAdMob(): Promise<void> {
    if (!googleAds || isStarted || !UserStore.userInfo._id) return;
    await runExclusively(async () => {
      await startGoogleAds();
      isStarted = true;
    });
  },

  async prepareAd({ product, ref, placement }: Preparation): Promise<void> {
    const targetPlacement = placement ?? `${product}_MISSION_REWARD`;
    if (!googleAds) {
      notifyAdReadiness(ref, targetPlacement, false);
      return;
    }
    if (isBusy) return;
    if (!isStarted) await AdMobAdManager.initializeAdMob();
    const { RewardedAd } = googleAds;
    await runExclusively(() => {
      currentPlacement = targetPlacement;
      isReady = false;
      const options = rewardedAdOptions(UserStore.userInfo._id, product, targetPlacement);
      rewarded = RewardedAd.createForAdRequest(rewardedAdUnitIdOf(targetPlacement), options);
      return load(rewarded, { product, ref, placement: targetPlacement });
    });
  },

  /** Shows the prepared ad if it belongs to `placement`. Waits up to three seconds for the ad to load. */
  showAd: ({ adType, placement }: { adType: string; placement?: string }): Promise<void> =>
    runExclusively(async () => {
      const ad = rewarded;
      if (!ad || placement !== currentPlacement) return;
      if (!isReady || !ad.loaded) {
        ad.load();
        await pause(1000);
        for (let step = 0; step < 20 && !ad.loaded; step++) await pause(100);
      }
      if (!ad.loaded || adType !== 'rewarded') return;
      await ad.show();
      StatusBar.setHidden(true);
    }),

  loadInterstitial(key: string): void {
    if (!googleAds || isBusy || interstitial) return;
    const ad = googleAds.InterstitialAd.createForAdRequest(adUnitId(key), {});
    isBusy = true;
    let isLoading = true;
    // `cleanup` can call `release` again while another ad is loading. That call must not reset `isBusy`.
    const release = () => {
      clearTimeout(timer);
      if (isLoading) isBusy = false;
      isLoading = false;
    };
    const timer = setTimeout(release, timeoutMs);
    stopListening = [
      // Unblocks other ads if the page closes while this ad is loading.
      release,
      ad.addAdEventListener('loaded', release),
      ad.addAdEventListener('error', release),
      ad.addAdEventListener('closed', AdMobAdManager.cleanup),
    ];
    interstitial = ad;
    ad.load();
  },

  async showInterstitial(): Promise<boolean> {
    const ad = interstitial;
    interstitial = undefined;
    if (!ad) return false;
    try {
      StatusBar.setHidden(true);
      await ad.show();
      return true;
    } catch {
      StatusBar.setHidden(false);
      return false;
    }
  },

  cleanup(): void {
    StatusBar.setHidden(false);
    for (const stop of stopListening) stop();
    stopListening = [];
    interstitial = undefined;
  },
};
