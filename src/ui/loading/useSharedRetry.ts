import { reaction } from 'mobx';
import { useEffect, useRef } from 'react';
import { byReference, createStore } from '../../stores/createStore';
import { ModalStore } from '../../stores/ModalStore';
import { queryClient } from '../../stores/queryClient';

const retries = createStore({ count: byReference(0) });
const retryRelayQueries = () => retries.setCount(retries.count + 1);

// Retries Relay queries when maintenance ends. `app/MaintenanceWatcher` retries the other queries.
reaction(
  () => ModalStore.maintenanceMode.visible,
  (isUnderMaintenance) => isUnderMaintenance || retryRelayQueries(),
);

/** Retries the failed queries of all mounted components, because other failed sections may have no retry button. */
export function retryFailedQueries() {
  retryRelayQueries();
  queryClient.refetchQueries({
    type: 'active',
    predicate: ({ state }) => state.status === 'error' && state.data === undefined,
  });
}

/** Call this when a request starts. `useSharedRetry` needs the returned number. */
export const getRetryCount = () => retries.count;

/** Retries a failed request when `retryFailedQueries` is called, and when maintenance ends. */
export function useSharedRetry(hasFailed: boolean, retry: () => void, retriesAtRequest: number) {
  const latestRetry = useRef(retry);
  latestRetry.current = retry;
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs once for each failure
  useEffect(() => {
    if (!hasFailed) return;
    if (retriesAtRequest < retries.count) return latestRetry.current();
    return reaction(getRetryCount, () => latestRetry.current());
  }, [hasFailed]);
}
