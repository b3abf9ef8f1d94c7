import { useEffect } from 'react';
import { useRelayEnvironment } from 'react-relay';
import type { IEnvironment } from 'relay-runtime';
import { getServerClockOffset, serverNow } from '../../stores/serverClock';
import { toEpochMs } from '../../text/toKoreanTime';

const minuteMs = 60_000;

/** Returns the ended deals of all products in Relay's store. */
function findEndedDeals(environment: IEnvironment, now: number) {
  const records = environment.getStore().getSource();
  const endedDeals: { productId: string; field: string }[] = [];
  for (const productId of records.getRecordIDs()) {
    const product: Record<string, unknown> = records.get(productId) ?? {};
    if (product.__typename !== 'Product') continue;
    for (const [field, link] of Object.entries(product)) {
      // Relay appends the arguments to the name, for example `deal(useFallback:true)`.
      if (!link || !/^deal(\(|$)/.test(field)) continue;
      const deal: Record<string, unknown> = records.get((link as { __ref: string }).__ref) ?? {};
      if (toEpochMs(deal.displayEndDate as string) <= now) endedDeals.push({ productId, field });
    }
  }
  return endedDeals;
}

function removeEndedDeals(environment: IEnvironment, now: number) {
  const endedDeals = findEndedDeals(environment, now);
  if (!endedDeals.length) return;
  environment.commitUpdate((store) => {
    for (const { productId, field } of endedDeals)
      store
        .get(productId)
        ?.setValue(null, field)
        .getLinkedRecord(field.replace('deal', 'variantGroups'))
        ?.setValue(null, 'dealVariantGroup')
        .setValue(null, 'dealV3VariantGroup');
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
