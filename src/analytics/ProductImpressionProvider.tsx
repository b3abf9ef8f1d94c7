import { createContext, type PropsWithChildren, useContext, useMemo } from 'react';
import { ItemStore } from '../stores/ItemStore';
import type { AnalyticsEvent, AnalyticsRoute } from './AnalyticsCore';
import { useAppAnalytics } from './AppAnalyticsProvider';
import { getAnalyticsRouteWithRN } from './getAnalyticsRouteWithRN';
import { useReqAnalyticsCore } from './useReqLogEvent';

export interface ProductImpressionDetail {
  adType: string | null;
  dealType: string | null;
  displayPrice: number;
  index: number;
  itemId: string;
  newRecoMeta: unknown;
  recoMeta: unknown;
  skuCatalogId: string | null;
  skuId: string | null;
  skuPrice: number;
  title: string;
  /** The list's placement and direction, such as "searchResult_vertical". */
  type: string;
}

export interface ImpressionProperties {
  initialComponent?: string | null;
  isFrom?: string | null;
  query?: string | null;
}

interface WebImpression {
  isFrom: string;
  product: unknown;
  properties: Record<string, unknown>;
  route: AnalyticsRoute;
  serviceName?: string;
}

interface ImpressionList {
  properties: ImpressionProperties;
  route: AnalyticsRoute;
}

type Log = (event: AnalyticsEvent, route: AnalyticsRoute) => void;

const batchDelayMs = 100;

/** Waits until the app is idle, so that logging doesn't slow down scrolling. */
const whenIdle = (task: () => void) => {
  const schedule = () => setTimeout(task, batchDelayMs);
  if ('requestIdleCallback' in globalThis) requestIdleCallback(schedule);
  else schedule();
};

/** Combines products that become visible shortly after each other into one event. */
export function createImpressionBatches(log: Log) {
  const lists = new Map<string, ImpressionList>();
  const batches = new Map<string, unknown[]>();

  const collect = (key: string, detail: unknown, send: (details: unknown[]) => void) => {
    const batch = batches.get(key);
    if (batch) {
      batch.push(detail);
      return;
    }
    batches.set(key, [detail]);
    whenIdle(() => {
      send(batches.get(key) ?? []);
      batches.delete(key);
    });
  };

  return {
    register: (key: string, list: ImpressionList) => {
      lists.set(key, list);
    },
    unregister: (key: string) => {
      lists.delete(key);
    },
    impression: ({ key, event }: { key: string; event: ProductImpressionDetail }) => {
      // Remembers the list's properties, because the list may unmount before the batch is sent.
      const initialList = lists.get(key);
      // Reads `journeyBlock` early, because a tap may change it before the batch is sent.
      const journeyblock = ItemStore.journeyBlock;
      collect(`${key} ${journeyblock}`, event, (impressionDetails) => {
        const list = lists.get(key) ?? initialList;
        if (!list) return;
        const payload = { ...list.properties, journeyblock, impressionDetails };
        log({ type: 'productImpression', payload }, getAnalyticsRouteWithRN(list.route));
      });
    },
    /** Logs products that the user has seen on a web page in the app. */
    wvImpression: ({ isFrom, product, properties, route, serviceName }: WebImpression) =>
      collect(`web ${isFrom}-${route.key}`, product, (impressionDetails) => {
        const payload = { ...properties, impressionDetails };
        log({ type: 'productImpression', payload, serviceName }, route);
      }),
  };
}

type Batches = ReturnType<typeof createImpressionBatches>;
const ProductImpressionContext = createContext<Batches | null>(null);

export function ProductImpressionProvider({ children }: PropsWithChildren) {
  const log = useReqAnalyticsCore(useAppAnalytics());
  const batches = useMemo(() => createImpressionBatches(log), [log]);
  return (
    <ProductImpressionContext.Provider value={batches}>
      {children}
    </ProductImpressionContext.Provider>
  );
}

export const useProductImpressionProvider = () => useContext(ProductImpressionContext);
