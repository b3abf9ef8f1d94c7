import { useCallback, useEffect, useRef } from 'react';
import type { AnalyticsCore } from '../analytics/AnalyticsCore';
import type { AppSessionCore } from '../analytics/AppSessionCore';
import { useAppSessionManager } from '../analytics/useAppSessionManager';
import { useLogPageViewAnalyticsEvent } from '../analytics/useLogPageViewAnalyticsEvent';
import { AppConfig } from '../config/AppConfig';
import { navigationRef } from '../navigation/navigationRef';
import { afterNextFrame } from '../platform/afterNextFrame';
import { recordScreenView } from '../platform/screenAnalytics';
import { ItemStore } from '../stores/ItemStore';
import { UserStore } from '../stores/UserStore';

/** Call the returned function after every change of the navigation state. */
export function useScreenTracking(
  sessionCore: AppSessionCore,
  analyticsCore: AnalyticsCore,
): () => void {
  // Call this hook before `useLogPageViewAnalyticsEvent`. On resume, the session then changes before the page view is
  // logged.
  const { onPageChanged } = useAppSessionManager(sessionCore);
  const logPageView = useLogPageViewAnalyticsEvent(analyticsCore, navigationRef);
  const lastName = useRef('');
  useEffect(() => UserStore.setRouteNameRef(lastName), []);

  return useCallback(() => {
    onPageChanged();
    const name = navigationRef.getCurrentRoute()?.name ?? '';
    UserStore.setCurrentScreenName(name);
    ItemStore.checkAndSetPreviousIsFrom();
    logPageView();
    if (name === lastName.current) return;
    lastName.current = name;
    afterNextFrame().then(() => {
      UserStore.uploadUserUsage(name);
      recordScreenView(`${name}_${AppConfig.nodeEnv}`);
    });
  }, [onPageChanged, logPageView]);
}
