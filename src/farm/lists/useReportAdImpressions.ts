import { autorun } from 'mobx';
import { useEffect, useRef } from 'react';
import { BackendApis } from '../../net/BackendApis';
import { ItemStore } from '../../stores/ItemStore';

interface AdItem {
  itemId: string;
  adSetId: string;
}

/** The products that the user has really seen since then in the list of that label. */
export const getItemIdsSeenSince = (openedAt: number, label: string) =>
  ItemStore.impressionItems
    .filter(({ isFrom, loggedAt }) => isFrom === label && new Date(loggedAt).getTime() >= openedAt)
    .map(({ itemId }) => itemId);

/** Advertisers pay for four at a time. */
const batchSize = 4;

/**
 * Reports which of the advertised products the user has really seen in the list of that label. Gives the number of those
 * reported so far.
 */
export function useReportAdImpressions(label: string, ads: readonly AdItem[]) {
  const seenAds = useRef(new Map<string, AdItem>());
  const reportedCount = useRef(0);
  useEffect(() => {
    // One clock for both times: the phone's may be wrong.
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
