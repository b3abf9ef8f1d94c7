import { useRoute } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { newId } from '../platform/newId';
import type { AnalyticsRoute } from './AnalyticsCore';
import {
  type ImpressionProperties,
  useProductImpressionProvider,
} from './ProductImpressionProvider';

/** Returns a key that is unique to this list, and a ref that holds the latest key. */
export function useProductImpressionKey() {
  const route = useRoute();
  const [listId] = useState(newId);
  const key = `${route.key}-${listId}`;
  const keyRef = useRef(key);
  keyRef.current = key;
  return { key, keyRef };
}

/** Registers the list's properties, which are logged with the impressions of its products. */
export function useProductImpressionBase({
  initialComponent,
  isFrom,
  query = null,
}: ImpressionProperties) {
  const provider = useProductImpressionProvider();
  const route = useRoute() as AnalyticsRoute;
  const latestRoute = useRef(route);
  latestRoute.current = route;
  const { key, keyRef } = useProductImpressionKey();
  useEffect(() => {
    provider?.register(key, {
      properties: { initialComponent, isFrom, query },
      route: latestRoute.current,
    });
    return () => provider?.unregister(key);
  }, [provider, key, initialComponent, isFrom, query]);
  return { impression: provider?.impression, key, keyRef };
}
