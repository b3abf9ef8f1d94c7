import { autorun } from 'mobx';
import { useEffect, useRef } from 'react';
import { BackendApis } from '../../net/BackendApis';
import { ItemStore } from '../../stores/ItemStore';

interface AdItem {
  itemId: string;
  adSetId: string;
}

/** Returns the ids of the products that the user has seen since `openedAt` in the list whose `isFrom` is `label`. */
export const getItemIdsSeenSince = (openedAt: number, label: string) =>
  ItemStore.impressionItems
    .filter(({ isFrom, loggedAt }) => isFrom === label && new Date(loggedAt).getTime() >= openedAt)
    .map(({ itemId }) => itemId);

/** Ads are reported in batches of this size. An incomplete batch isn't reported. */
const batchSize = 4;

/**
 * Reports impressions of the advertised products in the list whose `isFrom` is `label`. Returns a function that returns
 * the number of reported ads.
 */
export function useReportAdImpressions(label: string, ads: readonly AdItem[]) {
  const seenAds = useRef(new Map<string, AdItem>());
  const reportedCount = useRef(0);
  useEffect(() => {
    // Uses the phone's time instead of the server's, because the impressions contain the phone's time.
    const openedAt = Date.now();
    const stop = autorun(() => {
      for (const itemId of getItemIdsSeenSince(openedAt, label)) {
        const ad = ads.find((each) => each.itemId === itemId);
        if (ad?.adSetId) seenAds.current.set(itemId, { itemId, adSetId: ad.adSetId });
      }
      while (seenAds.current.size - reportedCount.current >= batchSize) {
        const batch = [...seenAds.current.values()]
          .slice(reportedCount.current)
          .slice(0, batchSize);
        reportedCount.current += batchSize;
        BackendApis.cpmImpressionIncrement(batch).catch(() => {});
      }
    });
    return () => {
      stop();
      ItemStore.setCPMExposedItemIdList([...seenAds.current.keys()]);
    };
  }, [label, ads]);
  return () => reportedCount.current;
}
