import { googleAds } from '../platform/googleAds';
import type { AdEventTarget } from './AdEventTarget';
import { adUnitId } from './adUnits';

/** Placements without a unit of their own, such as all of the farming game, share one. */
export const rewardedAdUnitIdOf = (placement: string) => adUnitId(placement) || adUnitId('farm');

/** Google tells Vesma's server of the reward, and for whom and for what it is. */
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

/** What the SDK says of the money that an ad has brought. */
export const revenueOf = (detailInfo: unknown) => {
  if (!detailInfo) return {};
  const { value, precision } = detailInfo as { value?: number; precision?: unknown };
  return { detailInfo, revenue: value, revenuePrecision: precision };
};
