import { reaction } from 'mobx';
import { useEffect, useRef } from 'react';
import { ModalStore } from '../stores/ModalStore';

let ended = 0;
reaction(
  () => ModalStore.maintenanceMode.visible,
  (isCovered) => {
    if (!isCovered) ended++;
  },
);

/** So many have ended so far. Whoever asks for something notes it. */
export const maintenancesEnded = () => ended;

/** What the buyer looked for while the shop rested loads by itself as soon as the maintenance page has gone. */
export function useRetryAfterMaintenance(
  hasFailed: boolean,
  retry: () => void,
  endedWhenAsked: number,
) {
  const latest = useRef(retry);
  latest.current = retry;
  // biome-ignore lint/correctness/useExhaustiveDependencies: another question that fails is another failure
  useEffect(() => {
    if (!hasFailed) return;
    // The refusal was still on its way when the page went.
    if (endedWhenAsked < ended) return latest.current();
    return reaction(
      () => ModalStore.maintenanceMode.visible,
      (isCovered) => isCovered || latest.current(),
    );
  }, [hasFailed]);
}
