import { BackendApis } from '../net/BackendApis';
import type {
  AdEvent,
  AdRecord,
  AdTargetingRequest,
  AdTargetingResult,
} from '../net/endpoints/ads';
import { onlyRecords } from '../net/onlyRecords';
import { AD_FAILURE_REASONS, AdEventType } from './adConstants';
import { checkDailyLimitForClickAndImpression } from './checkDailyLimitForClickAndImpression';

/** Any other text in the place of a reason keeps no ad from showing. */
const canShowAd = (failureReason?: string | null) =>
  !AD_FAILURE_REASONS.includes(failureReason ?? '');

export interface TargetedAds {
  shouldShowAd: boolean;
  ads: AdRecord[];
  failureReason?: string | null;
}

function parseTargetingResponse({
  ads: candidates,
  failureReason,
}: AdTargetingResult): TargetedAds {
  const ads = onlyRecords(candidates) ?? [];
  return { shouldShowAd: canShowAd(failureReason) && ads.length > 0, ads, failureReason };
}

interface AdReport extends Omit<AdEvent, 'eventType'> {
  /** How many events of this kind the ad may report under its placement in a day. */
  dailyLimitCount?: number;
}

async function reportEvent(eventType: string, { dailyLimitCount, ...event }: AdReport) {
  const { adId, placement } = event;
  const isAllowed = await checkDailyLimitForClickAndImpression(
    eventType,
    adId,
    placement,
    dailyLimitCount,
  );
  return isAllowed ? BackendApis.postAdEvent({ ...event, eventType }) : null;
}

/** What Vesma's own ad server offers, and what it is told. Nothing here fails: without an answer there is no ad. */
export const AdsService = {
  /** A result for each request, in their order, or an empty list. */
  async batchAdEventTargeting(
    requests: (Omit<AdTargetingRequest, 'count'> & { count?: number })[],
  ): Promise<TargetedAds[]> {
    const response = await BackendApis.postBatchAdEventTargeting({
      requests: requests.map(({ userId, placement, product, adType, device, count }) => ({
        userId,
        placement,
        product,
        adType,
        device,
        count: count || 1,
      })),
    });
    return onlyRecords(response?.data?.results)?.map(parseTargetingResponse) ?? [];
  },

  logAdImpression: (event: AdReport) => reportEvent(AdEventType.IMPRESSION, event),
  logAdClick: (event: AdReport) => reportEvent(AdEventType.CLICK, event),
};
