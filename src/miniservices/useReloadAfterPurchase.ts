import { reaction } from 'mobx';
import { useEffect } from 'react';
import { UserStore } from '../stores/UserStore';
import type { WebPage } from '../webview/WebPage';

/** Reloads the page after a purchase that the video service rewards. */
export const useReloadAfterPurchase = (page: WebPage) =>
  useEffect(() => {
    // Ignores purchases from before the page opened.
    UserStore.setShortsReload(false);
    return reaction(
      () => UserStore.shortsReload,
      (shouldReload) => {
        if (!shouldReload) return;
        page.send({ reload: true });
        // Resets `shortsReload` only after all open pages have been notified.
        queueMicrotask(() => UserStore.setShortsReload(false));
      },
    );
  }, [page]);
