import { useRoute } from '@react-navigation/native';
import { useCallback } from 'react';
import type { AnalyticsCore, AnalyticsEvent, AnalyticsRoute } from './AnalyticsCore';
import { useAppAnalytics } from './AppAnalyticsProvider';

/** Gives the function that sends an event from any screen. Without a core the event is lost. */
export const useReqAnalyticsCore = (core: AnalyticsCore | null) =>
  useCallback(
    (event: AnalyticsEvent, route: AnalyticsRoute) => {
      core?.logEvent(event, { route });
    },
    [core],
  );

/** Gives the function that sends an event from the screen in which it is used. */
export function useReqLogEvent() {
  const send = useReqAnalyticsCore(useAppAnalytics());
  const route = useRoute();
  return useCallback(
    (event: AnalyticsEvent) => send(event, route as AnalyticsRoute),
    [send, route],
  );
}
