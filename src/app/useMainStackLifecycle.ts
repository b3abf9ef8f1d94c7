import { reaction, when } from 'mobx';
import { useEffect } from 'react';
import { onAppStateChange } from '../platform/appState';
import { hideLaunchImage } from '../platform/launchImage';
import { refocusInputAfterDialogs } from '../platform/refocusInputAfterDialogs';
import { ModalStore } from '../stores/ModalStore';
import { loadUserOrderData, loadUserOrdersList } from '../stores/order/allOrders';
import { getLateResumeCount } from '../stores/sync/resume';
import { retryFailedLoads, startRetrying } from '../stores/sync/retryingLoader';
import { UserStore } from '../stores/UserStore';
import { checkAndUpdateCodePush } from './checkAndUpdateCodePush';
import { checkShowNonSignUpFirstModal } from './checkShowNonSignUpFirstModal';
import { DeferredBundleStore } from './DeferredBundleStore';
import { handleAppStateChange } from './handleAppStateChange';

/** A launch link has brought its parameters to the user record by then. */
const nudgeDelayMs = 1000;

/** What the application does as long as the shop is open. Nothing of it waits for the rest. */
export function useMainStackLifecycle() {
  useEffect(() => {
    UserStore.loadCurrentTime();
    hideLaunchImage();
    loadUserOrdersList();
    loadUserOrderData();
    checkAndUpdateCodePush();
    // Whoever signs in may have left something open.
    const stopSettling = reaction(
      () => DeferredBundleStore.bundle && UserStore.userInfo._id,
      () => DeferredBundleStore.bundle?.settlePendingOperations(),
      { fireImmediately: true },
    );
    // The buyer sees products by then.
    const stopWaitingForBundle = when(
      () => DeferredBundleStore.bundle !== undefined,
      () => DeferredBundleStore.bundle?.DealStore.loadRandomDealInfo(),
    );
    const stopRetrying = startRetrying();
    // The next screen may need what has not come so far, and after a maintenance it may come.
    const stopLoadingMissing = reaction(
      () => [UserStore.currentScreenName, ModalStore.maintenanceMode.visible],
      () => ModalStore.maintenanceMode.visible || retryFailedLoads(),
      { fireImmediately: true },
    );
    const nudgeTimer = setTimeout(checkShowNonSignUpFirstModal, nudgeDelayMs);
    const stopListening = onAppStateChange(handleAppStateChange);
    const stopRefocusing = refocusInputAfterDialogs();
    const stopLateResumes = reaction(getLateResumeCount, () => handleAppStateChange('active'));
    return () => {
      clearTimeout(nudgeTimer);
      stopSettling();
      stopWaitingForBundle();
      stopRetrying();
      stopLoadingMissing();
      stopListening();
      stopRefocusing();
      stopLateResumes();
    };
  }, []);
}
