import { autorun } from 'mobx';
import { useEffect, useRef } from 'react';
import { BackendApis } from '../../net/BackendApis';
import { ItemStore } from '../../stores/ItemStore';

interface AdItem {
  itemId: string;
  adSetId: string;
}

export const getItemIdsSeenSince = (openedAt: number, label: string) =>
  ItemStore.impressionItems
    .filter(({ isFrom, loggedAt }) => isFrom === label && new Date(loggedAt).getTime() >= openedAt)
    .map(({ itemId }) => itemId);

/** Only full batches of ads are reported. */
const batchSize = 4;

/** Reports which ads the user sees. Returns a getter for the number of reported ads. */
export function useReportAdImpressions(label: string, ads: readonly AdItem[]) {
  const seenAds = useRef(new Map<string, AdItem>());
  const reportedCount = useRef(0);
  useEffect(() => {
    // Uses the phone's clock, because `loggedAt` comes from the same clock.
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
