import { memo, type Ref, useEffect, useImperativeHandle } from 'react';
import { graphql, usePaginationFragment } from 'react-relay';
import type { CatalogLoadState } from '../ui/lists/usePages';
import { useLazyLoadQuery } from '../ui/Suspense';
import type {
  CatalogProductsLoader_catalog$data,
  CatalogProductsLoader_catalog$key,
} from './__generated__/CatalogProductsLoader_catalog.graphql';
import type {
  CatalogProductsLoaderQuery,
  CatalogProductsLoaderQuery$variables,
} from './__generated__/CatalogProductsLoaderQuery.graphql';
import type { ProductsPaginationQuery } from './__generated__/ProductsPaginationQuery.graphql';
import { useCardPages } from './useCardPages';
import type { CatalogLoaderHandle } from './useCategoryPages';

type Edges = NonNullable<NonNullable<CatalogProductsLoader_catalog$data['cards']>['edges']>;
export type CatalogCard = NonNullable<NonNullable<Edges[number]>['node']>;

interface Props extends CatalogProductsLoaderQuery$variables {
  /** Gives what calls it off. */
  onStateChange: (pages: CatalogLoadState<CatalogCard>) => (() => void) | undefined;
  /** Another number asks the server again after a failure. */
  attempt: number;
  ref: Ref<CatalogLoaderHandle>;
}

/** Fetches the cards of a catalogue list and draws nothing. */
export const CatalogProductsLoader = memo(
  ({ onStateChange, attempt, ref, ...variables }: Props) => {
    const { legacyCatalog } = useLazyLoadQuery<CatalogProductsLoaderQuery>(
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
      { fetchKey: attempt },
    );
    const paging = usePaginationFragment<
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
      legacyCatalog,
    );

    const { pages, loadNext } = useCardPages({ ...paging, connection: paging.data?.cards });
    useEffect(() => onStateChange(pages), [pages, onStateChange]);
    useImperativeHandle(ref, () => ({ loadNext, variables }));
    return null;
  },
);
