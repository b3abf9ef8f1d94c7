import { useRoute } from '@react-navigation/native';
import { useMemo, useRef } from 'react';
import type { AnalyticsRoute } from '../../analytics/AnalyticsCore';
import { useAppAnalytics } from '../../analytics/AppAnalyticsProvider';
import { useProductImpressionProvider } from '../../analytics/ProductImpressionProvider';
import { useReqAnalyticsCore } from '../../analytics/useReqLogEvent';
import { ItemStore } from '../../stores/ItemStore';

/** A screen within a web page. */
interface WebScreenRecord {
  key: string;
  name: string;
  payload?: Record<string, unknown>;
  previousScreenName?: string;
  previousScreenComponent?: string;
}

interface WebEvent {
  screen: WebScreenRecord;
  url?: string;
  serviceName?: string;
}

/** Describes a screen within a web page for the logs. The previous screen is the app's, unless the page sends one. */
export function getAnalyticsRouteWithWebview(
  { key, name, payload, previousScreenName, previousScreenComponent }: WebScreenRecord,
  host: { params?: object },
): AnalyticsRoute {
  const openerParams: AnalyticsRoute['params'] = host.params;
  return {
    key,
    name: `WV_${name}`,
    params: {
      ...payload,
      previous_screen_name: previousScreenName
        ? `WV_${previousScreenName}`
        : openerParams?.previous_screen_name,
      previous_screen_component: previousScreenComponent ?? openerParams?.previous_screen_component,
    },
  };
}

export function useWebAnalytics() {
  const core = useAppAnalytics();
  const send = useReqAnalyticsCore(core);
  const impressions = useProductImpressionProvider();
  const host = useRoute();
  const lastKey = useRef<string>(undefined);

  return useMemo(
    () => ({
      core,
      logEvent({
        screen,
        eventType,
        payload,
        serviceName,
      }: WebEvent & { eventType: string; payload?: Record<string, unknown> }) {
        const route = getAnalyticsRouteWithWebview(screen, host);
        send({ type: eventType, payload, serviceName }, route);
      },
      /** Logs a page view. Skips a return to the screen that was logged last. */
      logPageView({ screen, url, serviceName, behavior }: WebEvent & { behavior?: string }) {
        if (screen.key === lastKey.current && behavior === 'history') return;
        lastKey.current = screen.key;
        const payload = { ...screen.payload, url };
        const route = getAnalyticsRouteWithWebview(screen, host);
        send({ type: 'pageview', payload, serviceName }, route);
      },
      logProductImpression({
        screen,
        isFrom,
        product,
        url,
        serviceName,
      }: WebEvent & { isFrom: string; product: unknown }) {
        const { initialComponent } = (host.params ?? {}) as { initialComponent?: string };
        impressions?.wvImpression({
          isFrom,
          product,
          properties: {
            initialComponent,
            isFrom,
            journeyblock: ItemStore.journeyBlock,
            query: null,
            url,
          },
          route: getAnalyticsRouteWithWebview(screen, host),
          serviceName,
        });
      },
    }),
    [core, send, impressions, host],
  );
}
