import { autorun } from 'mobx';
import { useEffect } from 'react';
import { deviceKeys } from '../../platform/deviceKeys';
import { readStored, writeStored } from '../../platform/storage';
import { getItemIdsSeenSince } from './useReportAdImpressions';

const maxIds = 50;

/** Returns the ids of recently seen pay-per-click products, so that the next visit can show other products. */
export async function readViewedAds(): Promise<string[]> {
  try {
    const ids = JSON.parse((await readStored(deviceKeys.grovioViewedItemIds)) ?? '[]');
    return Array.isArray(ids) ? ids.slice(-maxIds) : [];
  } catch {
    return [];
  }
}

async function persistViewedAds(seenIds: readonly string[]) {
  const previousIds = await readViewedAds();
  const ids = [...new Set([...previousIds, ...seenIds])].slice(-maxIds);
  await writeStored(deviceKeys.grovioViewedItemIds, JSON.stringify(ids));
}

/** Persists the ids of the products that the user sees. */
export function usePersistViewedAds(label: string, isOn: boolean) {
  useEffect(() => {
    if (!isOn) return;
    const openedAt = Date.now();
    const seenIds = new Set<string>();
    const stop = autorun(() => {
      for (const itemId of getItemIdsSeenSince(openedAt, label)) seenIds.add(itemId);
    });
    return () => {
      stop();
      if (seenIds.size) persistViewedAds([...seenIds]).catch(() => {});
    };
  }, [label, isOn]);
}
