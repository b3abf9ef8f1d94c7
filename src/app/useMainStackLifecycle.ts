import { reaction, when } from 'mobx';
import { useEffect } from 'react';
import { onAppStateChange } from '../platform/appState';
import { openLateKeyboards } from '../platform/lateKeyboard';
import { hideLaunchImage } from '../platform/launchImage';
import { lateReturns } from '../stores/absence';
import { askForMissing, goOnAsking } from '../stores/keepAsking';
import { ModalStore } from '../stores/ModalStore';
import { loadUserOrderData, loadUserOrdersList } from '../stores/order/orderLists';
import { UserStore } from '../stores/UserStore';
import { checkAndUpdateCodePush } from './checkAndUpdateCodePush';
import { checkShowNonSignUpFirstModal } from './checkShowNonSignUpFirstModal';
import { handleAppStateChange } from './handleAppStateChange';
import { RestOfShopStore } from './RestOfShopStore';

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
      () => RestOfShopStore.rest && UserStore.userInfo._id,
      () => RestOfShopStore.rest?.settleChanges(),
      { fireImmediately: true },
    );
    // The buyer sees products by then.
    const stopExpecting = when(
      () => RestOfShopStore.rest !== undefined,
      () => RestOfShopStore.rest?.DealStore.loadRandomDealInfo(),
    );
    const stopAsking = goOnAsking();
    // The next screen may need what has not come so far, and after a maintenance it may come.
    const stopLooking = reaction(
      () => [UserStore.currentScreenName, ModalStore.maintenanceMode.visible],
      () => ModalStore.maintenanceMode.visible || askForMissing(),
      { fireImmediately: true },
    );
    const nudge = setTimeout(checkShowNonSignUpFirstModal, nudgeDelayMs);
    const stopListening = onAppStateChange(handleAppStateChange);
    const stopOpening = openLateKeyboards();
    const stopWatching = reaction(lateReturns, () => handleAppStateChange('active'));
    return () => {
      clearTimeout(nudge);
      stopSettling();
      stopExpecting();
      stopAsking();
      stopLooking();
      stopListening();
      stopOpening();
      stopWatching();
    };
  }, []);
}
