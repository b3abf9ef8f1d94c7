import { autorun } from 'mobx';
import { useEffect, useRef } from 'react';
import { BackendApis } from '../../net/BackendApis';
import { ItemStore } from '../../stores/ItemStore';

interface AdItem {
  itemId: string;
  adSetId: string;
}

/** The products that the user has really seen since then in the list of that label. */
export const itemIdsSeenSince = (openedAt: number, label: string) =>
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
  const seen = useRef(new Map<string, AdItem>());
  const reported = useRef(0);
  useEffect(() => {
    // One clock for both times: the phone's may be wrong.
    const openedAt = Date.now();
    const stop = autorun(() => {
      for (const itemId of itemIdsSeenSince(openedAt, label)) {
        const ad = ads.find((each) => each.itemId === itemId);
        if (ad?.adSetId) seen.current.set(itemId, { itemId, adSetId: ad.adSetId });
      }
      while (seen.current.size - reported.current >= batchSize) {
        const batch = [...seen.current.values()].slice(reported.current).slice(0, batchSize);
        reported.current += batchSize;
        BackendApis.cpmImpressionIncrement(batch).catch(() => {});
      }
    });
    return () => {
      stop();
      ItemStore.setCPMExposedItemIdList([...seen.current.keys()]);
    };
  }, [label, ads]);
  return () => reported.current;
}
