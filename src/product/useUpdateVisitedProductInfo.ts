import { useEffect } from 'react';
import { fetchQuery, graphql, useFragment, useRelayEnvironment } from 'react-relay';
import { putFirstInRecentlyViewed } from '../wishes/putFirstInRecentlyViewed';
import type { useUpdateVisitedProductInfo_Product$key } from './__generated__/useUpdateVisitedProductInfo_Product.graphql';
import type { useUpdateVisitedProductInfoQuery } from './__generated__/useUpdateVisitedProductInfoQuery.graphql';

/** Moves the product to the start of the recently viewed products, without refetching the list. */
export function useUpdateVisitedProductInfo(productRef: useUpdateVisitedProductInfo_Product$key) {
  const environment = useRelayEnvironment();
  const { _id: productId } = useFragment(
    graphql`
      fragment useUpdateVisitedProductInfo_Product on Product {
        id
        _id
      }
    `,
    productRef,
  );
  useEffect(() => {
    fetchQuery<useUpdateVisitedProductInfoQuery>(
      environment,
      graphql`
        query useUpdateVisitedProductInfoQuery($productId: String!) {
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
    ).subscribe({
      next: ({ product, me }) => {
        if (product && me) putFirstInRecentlyViewed(environment, me.id, product.id);
      },
      error: () => {
        // Errors are ignored, because the next refetch of the recently viewed products includes this product.
      },
    });
  }, [environment, productId]);
}
