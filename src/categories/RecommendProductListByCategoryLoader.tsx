/*
 * Fetches recommended cards page by page and exposes them as a list. The query obtains a catalog,
 * the pagination fragment reads its `cards` connection, and `useRelayList` combines both with a
 * filter that keeps only cards fit to be drawn. The variables select the category, and `queryKey`
 * is sent along with them.
 */
import { graphql } from 'react-relay';
import { isRenderableCard } from '../catalog/isRenderableCard';
import { usePaginationFragment } from '../ui/lists/usePaginationFragment';
import {
  type Connection,
  emptyConnection,
  type NodeOf,
  useRelayList,
} from '../ui/lists/useRelayList';
import { useRelayQuery } from '../ui/loading/useRelayQuery';
import type {
  RecommendProductListByCategoryLoader_Catalog$data,
  RecommendProductListByCategoryLoader_Catalog$key,
} from './__generated__/RecommendProductListByCategoryLoader_Catalog.graphql';
import type { RecommendProductListByCategoryLoader_CatalogQuery } from './__generated__/RecommendProductListByCategoryLoader_CatalogQuery.graphql';
import type {
  RecommendProductListByCategoryLoaderQuery,
  RecommendProductListByCategoryLoaderQuery$variables,
} from './__generated__/RecommendProductListByCategoryLoaderQuery.graphql';

/**
 * The connection can hold several card types. Only `ProductCatalogCard` has fields selected below,
 * so the list is narrowed to that member of the union.
 */
export type RecommendedCard = Extract<
  NodeOf<RecommendProductListByCategoryLoader_Catalog$data['cards']>,
  { __typename: 'ProductCatalogCard' }
>;

/**
 * The type already promises this `__typename`, but the connection is cast below without a check,
 * so the test is still needed at run time to drop other card types.
 */
const isWholeProduct = (card: RecommendedCard) =>
  card.__typename === 'ProductCatalogCard' && isRenderableCard(card);

/**
 * Loads the recommended products of one category or of all categories, without age-limited products and
 * `SkuCatalogCard`s.
 */
export function useRecommendedCards(
  variables: RecommendProductListByCategoryLoaderQuery$variables | undefined,
) {
  // Selects just the catalog's id and the fragment spread; the cards themselves are readable only
  // through the fragment below.
  const query = useRelayQuery<RecommendProductListByCategoryLoaderQuery>(
    graphql`
      query RecommendProductListByCategoryLoaderQuery(
        $alreadyViewedItemIndices: [Int!]
        $c1: Int!
        $c2: Int!
        $queryKey: String!
        $enteringComponent: String
        $initialComponent: String
        $isFrom: String
        $journeyBlock: String
      ) {
        legacyCatalog(
          c1: $c1
          c2: $c2
          queryKey: $queryKey
          alreadyViewedItemIndices: $alreadyViewedItemIndices
          enteringComponent: $enteringComponent
          initialComponent: $initialComponent
          isFrom: $isFrom
          journeyBlock: $journeyBlock
        ) {
          _id
          ...RecommendProductListByCategoryLoader_Catalog
        }
      }
    `,
    variables,
  );
  const { data, ...paging } = usePaginationFragment<
    RecommendProductListByCategoryLoader_CatalogQuery,
    RecommendProductListByCategoryLoader_Catalog$key
  >(
    graphql`
      fragment RecommendProductListByCategoryLoader_Catalog on Catalog
      @refetchable(queryName: "RecommendProductListByCategoryLoader_CatalogQuery")
      @argumentDefinitions(
        after: { type: "String", defaultValue: null }
        first: { type: "Int", defaultValue: 20 }
      ) {
        cards(after: $after, first: $first, removeInappropriate: true)
          @connection(key: "RecommendProductListByCategoryLoader_Catalog_cards") {
          edges {
            __typename
            node {
              __typename
              ... on ProductCatalogCard {
                _id
                product {
                  _id
                }
                ad {
                  isAdItem
                }
                ...useGetImpressionDataFormatter_CatalogCard @arguments(useFallback: true)
                ...useCatalogImpression_CatalogCard @arguments(useFallback: true)
                ...RecommendProductListByCategoryItem_ProductCatalogCard
                  @arguments(useFallback: true)
              }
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
  // Missing data stays distinct from a catalog without cards: without `data` the connection is
  // passed on as it is, while null `cards` become an empty connection. The page size equals the
  // fragment's default for `first`, so the first page and later ones both ask for 20 cards; change
  // the two together.
  return useRelayList({
    ...paging,
    query,
    connection: data && ((data.cards as Connection<RecommendedCard> | null) ?? emptyConnection),
    isShown: isWholeProduct,
    pageSize: 20,
  });
}
