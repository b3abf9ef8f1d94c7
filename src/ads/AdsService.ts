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

/** Returns `true` for unknown failure reasons. */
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
  /** Maximum number of events of this type per day, for this ad and placement. */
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

/** Client of Vesma's own ad server. */
export const AdsService = {
  /** Returns an empty list if the server fails. */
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
