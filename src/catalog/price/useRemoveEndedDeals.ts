import { useEffect } from 'react';
import { useRelayEnvironment } from 'react-relay';
import type { IEnvironment } from 'relay-runtime';
import { isServerTimeKnown, rolloverDelayMs, serverNow } from '../../stores/serverClock';
import { hourInKorea } from '../../text/hoursInKorea';
import { toEpochMs } from '../../text/toKoreanTime';
import { hourClock } from '../../ui/timers/sharedClock';

const minuteMs = 60_000;

function removeEndedDeals(environment: IEnvironment, now: number) {
  const records = environment.getStore().getSource();
  const endedDealIds = records.getRecordIDs().filter((id) => {
    // Lists of one deal type load the next deals themselves. Otherwise, `TimeDealScreen` would change twice: first to the
    // regular prices, then to the next deals. Product pages also name a deal type, but accept other deals.
    if (/:deal\(dealType:(?!.*useFallback:true)/.test(id)) return false;
    const record: Record<string, unknown> | null | undefined = records.get(id);
    return (
      record?.__typename === 'ProductDealInfo' && toEpochMs(record.displayEndDate as string) <= now
    );
  });
  if (!endedDealIds.length) return;
  environment.commitUpdate((store) => {
    // Some deals continue the next day. Lists that open later load their products again.
    if (hourInKorea(now) === 0) store.getRoot().invalidateRecord();
    for (const id of endedDealIds) {
      store.delete(id);
      // Relay's ids end with the field and its arguments, for example `:deal(useFallback:true)`.
      store
        .get(id.replace(/:deal(?=\(|$)/, ':variantGroups'))
        ?.setValue(null, 'dealVariantGroup')
        .setValue(null, 'dealV3VariantGroup');
    }
  });
}

/**
 * When a deal ends, all lists of GraphQL products show the regular prices. This sends no requests, because millions of
 * phones would send them at the same moment. Only after midnight, `usePaginationFragment` loads the prices of deals that
 * continue.
 *
 * The queries have to contain the deal's `displayEndDate`. The fragments for impressions add it.
 */
export function useRemoveEndedDeals() {
  const environment = useRelayEnvironment();
  useEffect(() => {
    let checkedMinute: number;
    return hourClock.subscribe(() => {
      // The same delay as in `useTimeDealTimeState`, so that the prices of all lists change at about the same time.
      const now = serverNow() - rolloverDelayMs;
      const minute = Math.floor(now / minuteMs);
      if (minute === checkedMinute || !isServerTimeKnown()) return;
      checkedMinute = minute;
      removeEndedDeals(environment, now);
    });
  }, [environment]);
}
