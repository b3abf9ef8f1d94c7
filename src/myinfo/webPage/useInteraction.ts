/*
 * Each new details array is stored in ImpressionStore under a key looked up by list label and user
 * id. The effect's cleanup then hands that key to finish, when the details are replaced or the
 * list unmounts. A record that reaches maxDetails is also reported right after it is stored.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { newId } from '../../platform/newId';
import { UserStore } from '../../stores/UserStore';
import { getImpressionsToReport } from './getImpressionsToReport';
import { getListEndpointPath } from './getListEndpointPath';
import {
  type ImpressionDetail,
  type ImpressionLog,
  ImpressionStore,
  type ListImpressions,
} from './ImpressionStore';

const maxDetails = 64;

/** Collects the impressions of a list and passes them to `onFinish`. */
export function useInteraction(isFrom: string, onFinish?: (impression: ListImpressions) => void) {
  const [impressionLog, setImpressionLog] = useState<ImpressionLog>({});
  const [impressionDetails, setImpressionDetails] = useState<ImpressionDetail[]>([]);

  // As an effect event, this calls the latest onFinish without making the callback a dependency of
  // the effect.
  const finish = useEffectEvent((impressionKey: string) => {
    const impression = getImpressionsToReport(impressionKey);
    if (impression) onFinish?.(impression);
  });

  const recordDetails = useEffectEvent((details: ImpressionDetail[]) => {
    // Without a label there is no key, so the cleanup has nothing to report either.
    if (!isFrom) return undefined;
    const userId = UserStore.userInfo._id ?? '';
    const knownEntry = ImpressionStore.getImpressionKey(isFrom, userId);
    const impressionKey = knownEntry?.impressionKey ?? newId();
    if (!knownEntry) ImpressionStore.pushImpressionKey(isFrom, userId, impressionKey);
    ImpressionStore.createImpression(impressionKey, {
      ...impressionLog,
      originAPI: getListEndpointPath(isFrom),
      impressionDetails: details,
    });
    if (ImpressionStore.getImpressionDetailsSize(impressionKey) >= maxDetails)
      finish(impressionKey);
    return impressionKey;
  });

  useEffect(() => {
    const impressionKey = recordDetails(impressionDetails);
    // Uses the key from this run, even if isFrom has changed since.
    return () => {
      if (impressionKey) finish(impressionKey);
    };
  }, [impressionDetails]);

  return { setImpressionLog, setImpressionDetails };
}
