import { useRoute } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { newId } from '../platform/newId';
import type { AnalyticsRoute } from './AnalyticsCore';
import {
  type ImpressionProperties,
  useProductImpressionProvider,
} from './ProductImpressionProvider';

export function useProductImpressionKey() {
  const route = useRoute();
  const [listId] = useState(newId);
  const key = `${route.key}-${listId}`;
  const keyRef = useRef(key);
  keyRef.current = key;
  return { key, keyRef };
}

/** Registers properties that are logged with each impression of the list. */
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
