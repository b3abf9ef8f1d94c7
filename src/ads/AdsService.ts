import { BackendApis } from '../net/BackendApis';
import type {
  AdEvent,
  AdRecord,
  AdTargetingRequest,
  AdTargetingResult,
} from '../net/endpoints/ads';
import { AdEventType } from './adVocabulary';

/** Any other text in the place of a reason keeps no ad from showing. */
const failureReasons = [
  'NO_ACTIVE_PLACEMENT',
  'NO_ACTIVE_ADS',
  'NO_MATCHING_AD_GROUPS',
  'NO_ADS_IN_MATCHED_GROUPS',
  'ALL_ADS_DETARGETED',
  'ALL_ADS_EXCLUDED_BY_FREQUENCY',
  'NO_TEST_ADS_CONFIGURED',
  'TEST_AD_NOT_FOUND',
  'UNSUPPORTED_AD_TYPE',
];

export interface TargetedAds {
  shouldShowAd: boolean;
  ads: AdRecord[];
  failureReason?: string | null;
}

function parseTargetingResult({ ads = [], failureReason }: AdTargetingResult): TargetedAds {
  const isRefused = failureReasons.includes(failureReason ?? '');
  return { shouldShowAd: !isRefused && ads.length > 0, ads, failureReason };
}

/** What Vesma's own ad server offers, and what it is told. Nothing here fails: without an answer there is no ad. */
export const AdsService = {
  /** A result for each request, in their order, or an empty list. */
  async batchAdEventTargeting(
    requests: (Omit<AdTargetingRequest, 'count'> & { count?: number })[],
  ): Promise<TargetedAds[]> {
    const answer = await BackendApis.postBatchAdEventTargeting({
      requests: requests.map(({ userId, placement, product, adType, device, count }) => ({
        userId,
        placement,
        product,
        adType,
        device,
        count: count || 1,
      })),
    });
    return answer?.data?.results?.map(parseTargetingResult) ?? [];
  },

  logAdImpression: (event: Omit<AdEvent, 'eventType'>) =>
    BackendApis.postAdEvent({ ...event, eventType: AdEventType.IMPRESSION }),
  logAdClick: (event: Omit<AdEvent, 'eventType'>) =>
    BackendApis.postAdEvent({ ...event, eventType: AdEventType.CLICK }),
};
