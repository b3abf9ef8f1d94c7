import { useCallback } from 'react';
import { fetchQuery, graphql, useRelayEnvironment } from 'react-relay';
import type { useUpdateVisitedProductInfoBridgeQuery } from './__generated__/useUpdateVisitedProductInfoBridgeQuery.graphql';
import { putFirstInRecentlyViewed } from './putFirstInRecentlyViewed';

/** Returns a function that puts a product first in the recently viewed products. Web pages call this function. */
export function useUpdateVisitedProductInfoBridge() {
  const environment = useRelayEnvironment();
  return useCallback(
    async ({ productId }: { productId: string }) => {
      const response = await fetchQuery<useUpdateVisitedProductInfoBridgeQuery>(
        environment,
        graphql`
          query useUpdateVisitedProductInfoBridgeQuery($productId: String!) {
            product(_id: $productId) {
              id
              ...RecentViewedProductsLoader_Product
            }
            me {
              id
            }
          }
        `,
        { productId },
      )
        .toPromise()
        .catch(() => undefined);
      const { product, me } = response ?? {};
      if (product && me) putFirstInRecentlyViewed(environment, me.id, product.id);
    },
    [environment],
  );
}
