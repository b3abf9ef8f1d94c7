import { reaction } from 'mobx';
import { useEffect, useRef } from 'react';
import { ModalStore } from '../stores/ModalStore';

/** What the buyer looked for while the shop rested loads by itself as soon as the maintenance page has gone. */
export function useRetryAfterMaintenance(hasFailed: boolean, retry: () => void) {
  const latest = useRef(retry);
  latest.current = retry;
  useEffect(() => {
    if (!hasFailed) return;
    return reaction(
      () => ModalStore.maintenanceMode.visible,
      (isCovered) => isCovered || latest.current(),
    );
  }, [hasFailed]);
}
