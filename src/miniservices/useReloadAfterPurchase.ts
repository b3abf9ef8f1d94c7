import { reaction } from 'mobx';
import { useEffect } from 'react';
import { UserStore } from '../stores/UserStore';
import type { WebPage } from '../webview/WebPage';

/** Lets a page that has sent its user shopping show what the purchase has earned. */
export const useReloadAfterPurchase = (page: WebPage) =>
  useEffect(() => {
    // A page that opens now knows of all earlier purchases.
    UserStore.setShortsReload(false);
    return reaction(
      () => UserStore.shortsReload,
      (shouldReload) => {
        if (!shouldReload) return;
        page.send({ reload: true });
        // The next purchase counts as well. Until then all open pages have heard of this one.
        queueMicrotask(() => UserStore.setShortsReload(false));
      },
    );
  }, [page]);
