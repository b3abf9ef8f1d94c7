import { reaction } from 'mobx';
import { useEffect, useRef } from 'react';
import { byReference, createStore } from '../stores/createStore';
import { ModalStore } from '../stores/ModalStore';
import { queryClient } from '../stores/queryClient';

const retries = createStore({ count: byReference(0) });
const retryRelayQueries = () => retries.setCount(retries.count + 1);

// `app/MaintenanceWatcher` asks for the others.
reaction(
  () => ModalStore.maintenanceMode.visible,
  (isUnderMaintenance) => isUnderMaintenance || retryRelayQueries(),
);

/** Whoever asks again for a list wants the sections around it as well, which say nothing when they fail. */
export function retryFailedQueries() {
  retryRelayQueries();
  queryClient.refetchQueries({
    type: 'active',
    predicate: ({ state }) => state.status === 'error' && state.data === undefined,
  });
}

/** So many tries there were so far. Whoever asks for something notes it. */
export const getRetryCount = () => retries.count;

/**
 * What has failed loads with `retryFailedQueries`. What the buyer looked for while the shop rested also does by itself, as
 * soon as the maintenance page has gone.
 */
export function useSharedRetry(hasFailed: boolean, retry: () => void, retriesAtRequest: number) {
  const latestRetry = useRef(retry);
  latestRetry.current = retry;
  // biome-ignore lint/correctness/useExhaustiveDependencies: another question that fails is another failure
  useEffect(() => {
    if (!hasFailed) return;
    // The refusal was still on its way at the last try.
    if (retriesAtRequest < retries.count) return latestRetry.current();
    return reaction(getRetryCount, () => latestRetry.current());
  }, [hasFailed]);
}
