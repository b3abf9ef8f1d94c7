import type { QueryFilters } from '@tanstack/react-query';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { holdLinks } from '../links/pendingLink';
import { BackendApis } from '../net/BackendApis';
import { currentAppState, onAppStateChange } from '../platform/appState';
import { withJitter } from '../platform/backoffDelay';
import { AppInitializationStore } from '../stores/AppInitializationStore';
import { AuthStore } from '../stores/AuthStore';
import { ModalStore } from '../stores/ModalStore';
import { queryClient } from '../stores/queryClient';
import { UserStore } from '../stores/UserStore';
import { ColorPalette } from '../ui/ColorPalette';
import { ScreenModal } from '../ui/modals/ScreenModal';
import { BaseWebView } from '../ui/screens/BaseWebView';
import { fetchHealth } from './fetchHealth';
import { tryRestart } from './tryRestart';

const pollIntervalMs = 30_000;

const isHealthy = () =>
  fetchHealth().then(
    ({ status }) => status === 200 || status === 204,
    () => false,
  );

/**
 * Loads queries that have no data yet. First cancels their requests, because requests that were sent during the
 * maintenance may still fail.
 */
async function retryQueries() {
  const pendingQueries: QueryFilters = {
    type: 'active',
    predicate: ({ state }) => state.data === undefined,
  };
  await queryClient.cancelQueries(pendingQueries);
  await queryClient.refetchQueries(pendingQueries);
}

const hasStartFailed = () =>
  !UserStore.userInfo._id &&
  (AppInitializationStore.isInitialized || ModalStore.maintenanceMode.visible);

/** Returns whether the user still can't be loaded. The main backend may work again before the account backend does. */
const isUserRefused = async () =>
  ModalStore.maintenanceMode.visible &&
  Boolean(AuthStore.token) &&
  !UserStore.userInfo._id &&
  !(await BackendApis.loadUserInfo());

/**
 * Shows the maintenance page until the backend is healthy again. Restarts the app only after a longer outage or a
 * failed start, because a restart deletes typed text.
 */
export const MaintenanceWatcher = observer(function MaintenanceWatcher() {
  const { visible, html } = ModalStore.maintenanceMode;
  const insets = useSafeAreaInsets();
  const isOutage = useRef(false);

  const check = useCallback(async () => {
    if (!(await isHealthy())) {
      isOutage.current = ModalStore.maintenanceMode.visible;
      return;
    }
    if (await isUserRefused()) return;
    const needsStart = isOutage.current || hasStartFailed();
    isOutage.current = false;
    // Restarts the app before closing the maintenance page. Otherwise, the interrupted start-up would continue in the
    // meantime.
    if (needsStart && (await tryRestart())) return;
    if (!ModalStore.maintenanceMode.visible) return;
    ModalStore.setMaintenanceMode({ visible: false, html: '' });
    retryQueries();
  }, []);

  useEffect(() => {
    let previousState = currentAppState();
    return onAppStateChange((state) => {
      if (state === 'active' && previousState !== 'active') check();
      previousState = state;
    });
  }, [check]);

  useEffect(() => {
    if (!visible) return;
    const timer = setInterval(check, withJitter(pollIntervalMs));
    const linksOnHold = holdLinks();
    return () => {
      clearInterval(timer);
      linksOnHold.then((releaseLinks) => releaseLinks());
    };
  }, [visible, check]);

  if (!visible) return null;
  return (
    <ScreenModal isAboveAllScreens aria-label="점검 안내">
      <View style={[styles.page, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
        <BaseWebView javaScriptEnabled={false} source={{ html }} style={styles.webView} />
      </View>
    </ScreenModal>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: ColorPalette.white },
  webView: { flex: 1 },
});
