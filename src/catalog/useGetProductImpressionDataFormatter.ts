import { useCallback } from 'react';
import { graphql, readInlineData } from 'react-relay';
import type { useGetProductImpressionDataFormatter_Product$key } from './__generated__/useGetProductImpressionDataFormatter_Product.graphql';
import {
  type ImpressionFormatContext,
  useGetBaseProductImpressionDataFormatter,
} from './useGetBaseProductImpressionDataFormatter';

/** Gives the function that makes the record of a product that was seen in a list without catalogue cards. */
export function useGetProductImpressionDataFormatter() {
  const formatProduct = useGetBaseProductImpressionDataFormatter();
  return useCallback(
    (
      productRef: useGetProductImpressionDataFormatter_Product$key,
      context: ImpressionFormatContext,
    ) => {
      const product = readInlineData(
        graphql`
          fragment useGetProductImpressionDataFormatter_Product on Product
          @inline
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
    [formatProduct],
  );
}
