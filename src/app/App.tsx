/*
 * Builds the root component of the app: analytics, push handling and the providers around the
 * navigator. One session core is created on the first render and shared by the screen tracking and
 * the analytics core. The window provider encloses the outer error boundary, so it stays mounted
 * while the global fallback replaces everything inside. Navigation from outside the component tree
 * goes through the shared `navigationRef`, which the navigation container fills in.
 */
import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { StatusBar } from 'react-native';
import { AnalyticsCore } from '../analytics/AnalyticsCore';
import { AppAnalyticsProvider } from '../analytics/AppAnalyticsProvider';
import { AppSessionCore } from '../analytics/AppSessionCore';
import { ProductImpressionProvider } from '../analytics/ProductImpressionProvider';
import { sdkKeys } from '../config/sdkKeys';
import { handleNotificationPress } from '../links/handleNotificationPress';
import { navigationRef } from '../navigation/navigationRef';
import { RelayProvider } from '../net/RelayProvider';
import { useBackKey } from '../platform/backKey';
import { startPush } from '../platform/push';
import { writeCrashLog } from '../platform/screenAnalytics';
import { WindowProvider } from '../platform/WindowProvider';
import { queryClient } from '../stores/queryClient';
import { ColorPalette } from '../ui/ColorPalette';
import { ErrorBoundary } from '../ui/screens/ErrorBoundary';
import { GlobalErrorFallback } from './GlobalErrorFallback';
import { MaintenanceWatcher } from './MaintenanceWatcher';
import { RootNavigator } from './RootNavigator';
import { showHealthNotice } from './showHealthNotice';
import { UpdateGate } from './UpdateGate';
import { useScreenTracking } from './useScreenTracking';

/**
 * Kept outside the component, so that the container gets the same object on each render. The white
 * background comes after the spread and therefore overrides the default colour.
 */
const theme = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, background: ColorPalette.white },
};

// Turns off React Navigation's links, because the app opens links itself.
const noLinking = { enabled: false, prefixes: [] };

/**
 * Returns whether it went back. The readiness check comes first, because the ref can't answer
 * before the container has mounted, or while the global fallback has replaced it.
 */
function goBack() {
  if (!navigationRef.isReady() || !navigationRef.canGoBack()) return false;
  navigationRef.goBack();
  return true;
}

function startAnalytics() {
  const sessionCore = new AppSessionCore();
  sessionCore.preload();
  return { sessionCore, analyticsCore: new AnalyticsCore(sessionCore) };
}

export function App() {
  // Passes the function itself rather than its result, so React calls it only for the initial
  // state and later renders keep the same pair.
  const [{ sessionCore, analyticsCore }] = useState(startAnalytics);
  const recordNavigation = useScreenTracking(sessionCore, analyticsCore);
  useBackKey(goBack);
  useEffect(() => {
    // `App` lies outside the boundaries that it renders. A reset after an error therefore remounts
    // the content without repeating these steps.
    writeCrashLog('App mounted.');
    showHealthNotice();
    startPush(sdkKeys.push, handleNotificationPress);
  }, []);

  // The update gate and the maintenance watcher are siblings of the navigation container. They can
  // use the query client but no navigation context, and an error in one of them leaves the screens
  // mounted.
  return (
    <WindowProvider>
      <ErrorBoundary
        fallback={(_error, resetError) => <GlobalErrorFallback resetError={resetError} />}
      >
        <RelayProvider>
          <QueryClientProvider client={queryClient}>
            <StatusBar barStyle="dark-content" />
            <NavigationContainer
              ref={navigationRef}
              theme={theme}
              linking={noLinking}
              documentTitle={{ enabled: false }}
              onStateChange={recordNavigation}
              onUnhandledAction={() => {
                // Ignores unknown screens, because web pages may request screens of newer versions.
              }}
            >
              <AppAnalyticsProvider analyticsCore={analyticsCore}>
                <ProductImpressionProvider>
                  <RootNavigator />
                </ProductImpressionProvider>
              </AppAnalyticsProvider>
            </NavigationContainer>
            <ErrorBoundary>
              <UpdateGate />
            </ErrorBoundary>
            <ErrorBoundary>
              <MaintenanceWatcher />
            </ErrorBoundary>
          </QueryClientProvider>
        </RelayProvider>
      </ErrorBoundary>
    </WindowProvider>
  );
}
