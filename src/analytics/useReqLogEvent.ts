import { useRoute } from '@react-navigation/native';
import { useCallback } from 'react';
import type { AnalyticsCore, AnalyticsEvent, AnalyticsRoute } from './AnalyticsCore';
import { useAppAnalytics } from './AppAnalyticsProvider';

export const useReqAnalyticsCore = (core: AnalyticsCore | null) =>
  useCallback(
    (event: AnalyticsEvent, route: AnalyticsRoute) => {
      core?.logEvent(event, { route });
    },
    [core],
  );

export function useReqLogEvent() {
  const send = useReqAnalyticsCore(useAppAnalytics());
  const route = useRoute();
  return useCallback(
    (event: AnalyticsEvent) => send(event, route as AnalyticsRoute),
    [send, route],
  );
}
