import { StatusBar } from 'react-native';
import { BackendApis } from '../net/BackendApis';
import { type FullScreenAd, googleAds } from '../platform/googleAds';
import { pause } from '../platform/pause';
import type { AdEventTarget } from './AdEventTarget';
import {
  notifyAdReadiness,
  notifyRewardEarned,
  revenueFieldsOf,
  rewardedAdOptions,
  rewardedAdUnitIdOf,
  startGoogleAds,
} from './googleAdSettings';

interface Request {
  placement: string;
  product: string;
  ref?: AdEventTarget;
  userId: string;
}

/** Ads by placement. An ad is removed when it closes or fails. */
const ads = new Map<string, FullScreenAd>();
/** Shared by all requests. After a failed start, the game shows no ads until the app restarts. */
let sdkStart: Promise<void> | undefined;

const recordFailure = (error: unknown) =>
  BackendApis.recordAdMobAdEventLog({ error: String(error) });

function adFor(sdk: NonNullable<typeof googleAds>, { placement, product, ref, userId }: Request) {
  const existingAd = ads.get(placement);
  if (existingAd) return existingAd;
  const randomId = Math.random().toString(36).slice(2, 15);
  const ad = sdk.RewardedAd.createForAdRequest(
    rewardedAdUnitIdOf(placement),
    rewardedAdOptions(userId, product, placement),
  );
  const baseRecord = { adUnitId: ad.adUnitId, userId, product, placement };
  const record = (eventType: string, extraFields: object = {}) =>
    BackendApis.recordAdMobAdEventLog({ ...baseRecord, eventType, ...extraFields });
  record('rewarded_ad_prepare', { randomId });
  ad.addAdEventListener('rewarded_loaded', () => {
    notifyAdReadiness(ref, placement, true);
    record('rewarded_ad_loaded', { randomId });
  });
  ad.addAdEventListener('error', (error) => {
    ads.delete(placement);
    record('rewarded_ad_error', { ...(error ? { error } : {}), randomId });
  });
  ad.addAdEventListener('opened', () => record('rewarded_ad_displayed'));
  ad.addAdEventListener('clicked', () => record('rewarded_ad_clicked'));
  ad.addAdEventListener('paid', (detailInfo) =>
    BackendApis.recordAdMobAdRevenueLog({
      ...baseRecord,
      eventType: 'rewarded_ad_paid',
      ...revenueFieldsOf(detailInfo),
    }),
  );
  ad.addAdEventListener('rewarded_earned_reward', () => {
    notifyRewardEarned(ref);
    record('rewarded_ad_rewarded');
  });
  ad.addAdEventListener('closed', () => {
    StatusBar.setHidden(false);
    ad.removeAllListeners();
    ads.delete(placement);
  });
  ads.set(placement, ad);
  return ad;
}

const maxChecks = 12;

/** Google's rewarded ads in the farming game, one per placement. Used in production, despite its name. */
export const TestAdMobAdManager = {
  async prepareAd(request: Request): Promise<FullScreenAd | undefined> {
    if (!googleAds) {
      notifyAdReadiness(request.ref, request.placement, false);
      return undefined;
    }
    try {
      sdkStart ??= startGoogleAds();
      await sdkStart;
      const ad = adFor(googleAds, request);
      if (!ad.loaded) ad.load();
      return ad;
    } catch (error) {
      recordFailure(error);
      return undefined;
    }
  },

  /** Shows a rewarded ad if it loads within 1.2 seconds. Doesn't show other types of ads. */
  async showAd({ adType, ...request }: Request & { adType: string }): Promise<void> {
    const ad = await TestAdMobAdManager.prepareAd(request);
    if (!ad) return;
    try {
      for (let check = 0; check < maxChecks && !ad.loaded; check++) await pause(100);
      if (!ad.loaded) throw new Error('waitForRewardedAdLoaded timeout');
      if (adType !== 'rewarded') return;
      await ad.show();
      StatusBar.setHidden(true);
    } catch (error) {
      recordFailure(error);
    }
  },
};
