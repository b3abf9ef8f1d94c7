import { reaction } from 'mobx';
import { useEffect } from 'react';
import { UserStore } from '../stores/UserStore';
import type { WebPage } from '../webview/WebPage';

/** Reloads the page after a purchase that the video service rewards. */
export const useReloadAfterPurchase = (page: WebPage) =>
  useEffect(() => {
    // A page that opens now already knows of earlier purchases.
    UserStore.setShortsReload(false);
    return reaction(
      () => UserStore.shortsReload,
      (shouldReload) => {
        if (!shouldReload) return;
        page.send({ reload: true });
        // Reset for the next purchase, after all open pages have been notified of this one.
        queueMicrotask(() => UserStore.setShortsReload(false));
      },
    );
  }, [page]);
