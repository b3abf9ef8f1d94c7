import { useEffect, useEffectEvent, useState } from 'react';
import { newId } from '../../platform/newId';
import { UserStore } from '../../stores/UserStore';
import {
  type Impression,
  type ImpressionDetail,
  type ImpressionLog,
  ImpressionStore,
} from './ImpressionStore';
import { originOfList } from './originOfList';
import { outgoingImpression } from './outgoingImpression';

const maxDetails = 64;

/** Gathers what a user sees in the list with this label, and hands it over whenever it is much, or complete. */
export function useInteraction(isFrom: string, onFinish?: (impression: Impression) => void) {
  const [impressionLog, setImpressionLog] = useState<ImpressionLog>({});
  const [impressionDetails, setImpressionDetails] = useState<ImpressionDetail[]>([]);

  const finish = useEffectEvent((impressionKey: string) => {
    const impression = outgoingImpression(impressionKey);
    if (impression) onFinish?.(impression);
  });

  const recordDetails = useEffectEvent((details: ImpressionDetail[]) => {
    if (!isFrom) return undefined;
    const userId = UserStore.userInfo._id ?? '';
    const knownEntry = ImpressionStore.getImpressionKey(isFrom, userId);
    const impressionKey = knownEntry?.impressionKey ?? newId();
    if (!knownEntry) ImpressionStore.pushImpressionKey(isFrom, userId, impressionKey);
    ImpressionStore.createImpression(impressionKey, {
      ...impressionLog,
      originAPI: originOfList(isFrom),
      impressionDetails: details,
    });
    if (ImpressionStore.getImpressionDetailsSize(impressionKey) >= maxDetails)
      finish(impressionKey);
    return impressionKey;
  });

  useEffect(() => {
    const impressionKey = recordDetails(impressionDetails);
    return () => {
      if (impressionKey) finish(impressionKey);
    };
  }, [impressionDetails]);

  return { setImpressionLog, setImpressionDetails };
}
