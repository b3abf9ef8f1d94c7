import { graphql } from 'react-relay';
import { usePaginationFragment } from '../ui/lists/usePaginationFragment';
import { emptyConnection, type NodeOf, useRelayList } from '../ui/lists/useRelayList';
import { useRelayQuery } from '../ui/loading/useRelayQuery';
import type {
  CatalogProductsLoader_catalog$data,
  CatalogProductsLoader_catalog$key,
} from './__generated__/CatalogProductsLoader_catalog.graphql';
import type {
  CatalogProductsLoaderQuery,
  CatalogProductsLoaderQuery$variables,
} from './__generated__/CatalogProductsLoaderQuery.graphql';
import type { ProductsPaginationQuery } from './__generated__/ProductsPaginationQuery.graphql';
import { isRenderableCard } from './isRenderableCard';

export type CatalogCard = NodeOf<CatalogProductsLoader_catalog$data['cards']>;

/** Loads nothing while `variables` are `undefined`. */
export function useCatalogCards(variables: CatalogProductsLoaderQuery$variables | undefined) {
  const query = useRelayQuery<CatalogProductsLoaderQuery>(
    graphql`
      query CatalogProductsLoaderQuery(
        $alreadyViewedItemIndices: [Int!]
        $c1: Int!
        $c2: Int!
        $enteringComponent: String
        $initialComponent: String
        $isFrom: String
        $journeyBlock: String
        $queryKey: String!
      ) {
        legacyCatalog(
          alreadyViewedItemIndices: $alreadyViewedItemIndices
          c1: $c1
          c2: $c2
          enteringComponent: $enteringComponent
          initialComponent: $initialComponent
          isFrom: $isFrom
          journeyBlock: $journeyBlock
          queryKey: $queryKey
        ) {
          _id
          ...CatalogProductsLoader_catalog
        }
      }
    `,
    variables,
  );
  const { data, ...paging } = usePaginationFragment<
    ProductsPaginationQuery,
    CatalogProductsLoader_catalog$key
  >(
    graphql`
      fragment CatalogProductsLoader_catalog on Catalog
      @refetchable(queryName: "ProductsPaginationQuery")
      @argumentDefinitions(
        first: { type: "Int", defaultValue: 20 }
        after: { type: "String" }
        query: { type: "String" }
        removeInappropriate: { type: "Boolean" }
        dealType: { type: "String" }
        useFallback: { type: "Boolean" }
      ) {
        cards(
          first: $first
          after: $after
          query: $query
          removeInappropriate: $removeInappropriate
        ) @connection(key: "ProductsPagination_cards") {
          edges {
            node {
              __typename
              _id
              ad {
                isAdItem
              }
              ... on ProductCatalogCard {
                __typename
              }
              ... on SkuCatalogCard {
                __typename
                sku {
                  ...Product_Variant
                  ...ProductVariantGroups_Variant
                }
              }
              product {
                _id
                seller {
                  _id
                }
                title
                mainImageUris
                displayRatingScore
                totalRatingCount
                skuCatalogMeta {
                  priceComparisons {
                    lowestTotalPrice
                    platform
                  }
                }
                ...Product_product @arguments(dealType: $dealType, useFallback: $useFallback)
              }
              ...Product_CatalogCard @arguments(dealType: $dealType, useFallback: $useFallback)
              ...useGetImpressionDataFormatter_CatalogCard
                @arguments(dealType: $dealType, useFallback: $useFallback)
              ...useCatalogImpression_CatalogCard
                @arguments(dealType: $dealType, useFallback: $useFallback)
            }
          }
          pageInfo {
            endCursor
            hasNextPage
          }
        }
      }
    `,
    query.data?.legacyCatalog ?? null,
  );
  return useRelayList({
    ...paging,
    query,
    connection: data && (data.cards ?? emptyConnection),
    isShown: isRenderableCard,
    pageSize: 20,
  });
}
