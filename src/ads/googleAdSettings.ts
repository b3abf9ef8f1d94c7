import { googleAds } from '../platform/googleAds';
import type { AdEventTarget } from './AdEventTarget';
import { adUnitId } from './adUnits';

/** Placements without an ad unit of their own share the unit `farm`. */
export const rewardedAdUnitIdOf = (placement: string) => adUnitId(placement) || adUnitId('farm');

/** When a user earns a reward, Google sends the verification options to Vesma's server. */
export const rewardedAdOptions = (userId: string, product: string, placement: string) => ({
  requestNonPersonalizedAdsOnly: false,
  serverSideVerificationOptions: { userId, customData: JSON.stringify({ product, placement }) },
});

export async function startGoogleAds() {
  const ads = googleAds?.MobileAds();
  await ads?.setRequestConfiguration({
    maxAdContentRating: 'T',
    tagForChildDirectedTreatment: false,
    tagForUnderAgeOfConsent: false,
    testDeviceIdentifiers: ['EMULATOR'],
  });
  await ads?.initialize();
}

export const notifyAdReadiness = (
  page: AdEventTarget | undefined,
  placement: string,
  isRewardedAdReady: boolean,
) => page?.send({ type: 'rewardAdMobAdReady', isRewardedAdReady, placement });

export const notifyRewardEarned = (page: AdEventTarget | undefined) =>
  page?.send({ type: 'notifyAdReward' });

export const revenueFieldsOf = (detailInfo: unknown) => {
  if (!detailInfo) return {};
  const { value, precision } = detailInfo as { value?: number; precision?: unknown };
  return { detailInfo, revenue: value, revenuePrecision: precision };
};
