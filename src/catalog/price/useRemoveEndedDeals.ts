import { useEffect } from 'react';
import { useRelayEnvironment } from 'react-relay';
import type { IEnvironment } from 'relay-runtime';
import { getServerClockOffset, serverNow } from '../../stores/serverClock';
import { toEpochMs } from '../../text/toKoreanTime';

const minuteMs = 60_000;

function removeEndedDeals(environment: IEnvironment, now: number) {
  const records = environment.getStore().getSource();
  const endedDealIds = records.getRecordIDs().filter((id) => {
    const record: Record<string, unknown> | null | undefined = records.get(id);
    return (
      record?.__typename === 'ProductDealInfo' && toEpochMs(record.displayEndDate as string) <= now
    );
  });
  if (!endedDealIds.length) return;
  environment.commitUpdate((store) => {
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
 * phones would send them at the same moment.
 *
 * The queries have to contain the deal's `displayEndDate`. The fragments for impressions add it.
 */
export function useRemoveEndedDeals() {
  const environment = useRelayEnvironment();
  useEffect(() => {
    let checkedMinute: number;
    // Not `useServerTime`, which would wake the phone ten times a second.
    const timer = setInterval(() => {
      const now = serverNow();
      const minute = Math.floor(now / minuteMs);
      // Waits for the server's time, because the phone's clock may be wrong.
      if (minute === checkedMinute || getServerClockOffset() === undefined) return;
      checkedMinute = minute;
      removeEndedDeals(environment, now);
    }, 1000);
    return () => clearInterval(timer);
  }, [environment]);
}
