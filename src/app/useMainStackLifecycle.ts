import { reaction, when } from 'mobx';
import { useEffect } from 'react';
import { onAppStateChange } from '../platform/appState';
import { hideLaunchImage } from '../platform/launchImage';
import { refocusInputAfterDialogs } from '../platform/refocusInputAfterDialogs';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { ModalStore } from '../stores/ModalStore';
import { loadUserOrderData, loadUserOrdersList } from '../stores/order/allOrders';
import { getAbandonedKakaoSignInCount } from '../stores/sync/resume';
import { onceLoaded, retryFailedLoads, startRetrying } from '../stores/sync/retryingLoader';
import { UserStore } from '../stores/UserStore';
import { checkAndUpdateCodePush } from './checkAndUpdateCodePush';
import { checkShowNonSignUpFirstModal } from './checkShowNonSignUpFirstModal';
import { DeferredBundleStore } from './DeferredBundleStore';
import { handleAppStateChange } from './handleAppStateChange';

/** The sign-up offer waits this long, so that the app can save the launch link first. */
const nudgeDelayMs = 1000;

export function useMainStackLifecycle() {
  useEffect(() => {
    UserStore.loadCurrentTime();
    hideLaunchImage();
    loadUserOrdersList();
    loadUserOrderData();
    checkAndUpdateCodePush();
    // Settles the pending operations of the current user. When another user signs in, settles their operations, too.
    const stopSettling = reaction(
      () => DeferredBundleStore.bundle && UserStore.userInfo._id,
      () => DeferredBundleStore.bundle?.settlePendingOperations(),
      { fireImmediately: true },
    );
    // Waits for the deferred bundle, because it contains `DealStore`.
    const stopWaitingForBundle = when(
      () => DeferredBundleStore.bundle !== undefined,
      () => DeferredBundleStore.bundle?.DealStore.loadRandomDealInfo(),
    );
    const stopRetrying = startRetrying();
    // Retries failed requests on each new screen, because the screen may need their data.
    const stopLoadingMissing = reaction(
      () => [UserStore.currentScreenName, ModalStore.maintenanceMode.visible],
      () => ModalStore.maintenanceMode.visible || retryFailedLoads(),
      { fireImmediately: true },
    );
    if (UserStore.isGuest) AutoPopupStore.expect('signUpCoupons');
    let stopWaitingForToggles = () => {};
    const nudgeTimer = setTimeout(() => {
      // The offer depends on a toggle. If the toggle loaded after the offer's turn, the offer would cover other popups.
      stopWaitingForToggles = onceLoaded(UserStore.loadToggles, () =>
        AutoPopupStore.openInTurn('signUpCoupons', checkShowNonSignUpFirstModal),
      );
    }, nudgeDelayMs);
    const stopListening = onAppStateChange(handleAppStateChange);
    const stopRefocusing = refocusInputAfterDialogs();
    const stopWatchingKakaoSignIn = reaction(getAbandonedKakaoSignInCount, () =>
      handleAppStateChange('active'),
    );
    return () => {
      clearTimeout(nudgeTimer);
      stopWaitingForToggles();
      stopSettling();
      stopWaitingForBundle();
      stopRetrying();
      stopLoadingMissing();
      stopListening();
      stopRefocusing();
      stopWatchingKakaoSignIn();
    };
  }, []);
}
