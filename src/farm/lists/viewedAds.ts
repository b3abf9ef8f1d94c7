import { autorun } from 'mobx';
import { useEffect } from 'react';
import { deviceKeys } from '../../platform/deviceKeys';
import { readStored, writeStored } from '../../platform/storage';
import { itemIdsSeenSince } from './useReportAdImpressions';

const maxIds = 50;

/** What the user has seen of late among products that are paid by the click: the next visit shows others. */
export async function readViewedAds(): Promise<string[]> {
  try {
    const ids = JSON.parse((await readStored(deviceKeys.grovioViewedItemIds)) ?? '[]');
    return Array.isArray(ids) ? ids.slice(-maxIds) : [];
  } catch {
    return [];
  }
}

async function persistViewedAds(seen: readonly string[]) {
  const before = await readViewedAds();
  const ids = [...new Set([...before, ...seen])].slice(-maxIds);
  await writeStored(deviceKeys.grovioViewedItemIds, JSON.stringify(ids));
}

/** Keeps for the next visit what is seen in the list of that label. */
export function usePersistViewedAds(label: string, isOn: boolean) {
  useEffect(() => {
    if (!isOn) return;
    const openedAt = Date.now();
    const seen = new Set<string>();
    const stop = autorun(() => {
      for (const itemId of itemIdsSeenSince(openedAt, label)) seen.add(itemId);
    });
    return () => {
      stop();
      if (seen.size) persistViewedAds([...seen]).catch(() => {});
    };
  }, [label, isOn]);
}
