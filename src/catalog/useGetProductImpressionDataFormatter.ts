import { useCallback } from 'react';
import { graphql } from 'react-relay';
import type { useGetProductImpressionDataFormatter_Product$key } from './__generated__/useGetProductImpressionDataFormatter_Product.graphql';
import { useFragmentReader } from './useFragmentReader';
import {
  type ImpressionFormatContext,
  useGetBaseProductImpressionDataFormatter,
} from './useGetBaseProductImpressionDataFormatter';

/** Like `useGetImpressionDataFormatter`, but for a GraphQL `Product`. */
export function useGetProductImpressionDataFormatter() {
  const readFragment = useFragmentReader();
  const formatProduct = useGetBaseProductImpressionDataFormatter();
  return useCallback(
    (
      productRef: useGetProductImpressionDataFormatter_Product$key,
      context: ImpressionFormatContext,
    ) => {
      const product = readFragment(
        graphql`
          fragment useGetProductImpressionDataFormatter_Product on Product
          @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
            _id
            seller {
              _id
            }
            ...useGetBaseProductImpressionDataFormatter_Product
              @arguments(dealType: $dealType, useFallback: $useFallback)
          }
        `,
        productRef,
      );
      const { categoryInfo: _categoryInfo, ...record } = formatProduct(product, context);
      return {
        impressionItem: { ...record, recoMeta: {}, newRecoMeta: null },
        impressionAdItem: null,
      };
    },
    [formatProduct, readFragment],
  );
}
