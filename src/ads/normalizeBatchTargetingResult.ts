import type { AdRecord, AdTargetingResult } from '../net/endpoints/ads';

interface TargetingItem {
  shouldShowAd?: boolean;
  failureReason: string | null;
  error: unknown;
  ad: AdRecord;
}

/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export function normalizeBatchTargetingResult(
  results: readonly (AdTargetingResult & { shouldShowAd?: boolean; error?: unknown })[],
) {
  const all = results.flatMap(({ ads = [], shouldShowAd, failureReason = null, error = null }) =>
    ads.map((ad): TargetingItem => ({ shouldShowAd, failureReason, error, ad })),
  );
  const byAdType: Record<string, TargetingItem[]> = {};
  for (const item of all) {
    const adType = String(item.ad.adType);
    byAdType[adType] = [...(byAdType[adType] ?? []), item];
  }
  return {
    byId: Object.fromEntries(all.map((item) => [item.ad.adId, item])),
    byAdType,
    all,
    count: all.length,
  };
}
