import { useCallback } from 'react';
import { graphql } from 'react-relay';
import type { useGetImpressionDataFormatter_CatalogCard$key } from './__generated__/useGetImpressionDataFormatter_CatalogCard.graphql';
import { useFragmentReader } from './useFragmentReader';
import {
  type ImpressionFormatContext,
  useGetBaseProductImpressionDataFormatter,
} from './useGetBaseProductImpressionDataFormatter';

/** Returns a function that creates the impression record of a catalog card. */
export function useGetImpressionDataFormatter() {
  const readFragment = useFragmentReader();
  const formatProduct = useGetBaseProductImpressionDataFormatter();
  return useCallback(
    (cardRef: useGetImpressionDataFormatter_CatalogCard$key, context: ImpressionFormatContext) => {
      const card = readFragment(
        graphql`
          fragment useGetImpressionDataFormatter_CatalogCard on CatalogCard
          @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
            ad {
              _id
              cpcAdCost
              isAdItem
              type
            }
            ... on ProductCatalogCard {
              recoMeta {
                ad
                r
                recoKey
                s
              }
            }
            newRecoMeta
            product {
              _id
              seller {
                _id
              }
              ...useGetBaseProductImpressionDataFormatter_Product
                @arguments(dealType: $dealType, useFallback: $useFallback)
            }
          }
        `,
        cardRef,
      );
      const { categoryInfo: _categoryInfo, ...record } = formatProduct(card.product!, context);
      return {
        impressionItem: {
          ...record,
          recoMeta: card.recoMeta ?? {},
          newRecoMeta: card.newRecoMeta,
        },
      };
    },
    [formatProduct, readFragment],
  );
}
