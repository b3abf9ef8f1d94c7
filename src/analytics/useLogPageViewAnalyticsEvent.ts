import type { NavigationContainerRefWithCurrent } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { currentAppState, onAppStateChange } from '../platform/appState';
import type { AnalyticsCore } from './AnalyticsCore';
import { getAnalyticsRouteWithRN } from './getAnalyticsRouteWithRN';
import { getPayloadFromRoute } from './getPayloadFromRoute';
import { useReqAnalyticsCore } from './useReqLogEvent';

/**
 * Logs page views, also when the app resumes. Call the returned function after every change of the navigation state.
 */
export function useLogPageViewAnalyticsEvent(
  core: AnalyticsCore,
  // biome-ignore lint/suspicious/noExplicitAny: the container has routes of any name
  navigationRef: NavigationContainerRefWithCurrent<any>,
) {
  const send = useReqAnalyticsCore(core);
  const lastKey = useRef<string>(undefined);
  const lastState = useRef(currentAppState());

  const logPageView = useCallback(
    (isResume: boolean) => {
      const route = navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;
      if (!route) return;
      const isNewView = isResume || route.key !== lastKey.current;
      lastKey.current = route.key;
      if (!isNewView || route.name.includes('SplashScreen')) return;
      send(
        { type: 'pageview', payload: getPayloadFromRoute(route) },
        getAnalyticsRouteWithRN(route),
      );
    },
    [send, navigationRef],
  );

  useEffect(
    () =>
      onAppStateChange((state) => {
        const wasAway = ['background', 'inactive'].includes(lastState.current);
        lastState.current = state;
        if (state === 'active' && wasAway) logPageView(true);
      }),
    [logPageView],
  );

  return useCallback(() => logPageView(false), [logPageView]);
}
