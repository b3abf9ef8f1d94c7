/*
 * Loads a theme's metadata and its products, page by page. The query fetches the theme with the
 * first page, the fragment hook reads that result and adds paging, and `useRelayList` combines the
 * two with the products connection into one list state. Callers get this state together with
 * `meta` and `isMissing`, so they can tell an unknown theme from one that is still loading.
 */
import { graphql } from 'react-relay';
import { showFailureToast } from '../stores/user/toast';
import { usePaginationFragment } from '../ui/lists/usePaginationFragment';
import { type NodeOf, useRelayList } from '../ui/lists/useRelayList';
import { useRelayQuery } from '../ui/loading/useRelayQuery';
import { useFetchKey } from '../ui/screens/SectionBoundary';
import type {
  ThemeProductsLoader_LegacyTheme$data,
  ThemeProductsLoader_LegacyTheme$key,
} from './__generated__/ThemeProductsLoader_LegacyTheme.graphql';
import type { ThemeProductsLoaderPaginationQuery } from './__generated__/ThemeProductsLoaderPaginationQuery.graphql';
import type { ThemeProductsLoaderQuery } from './__generated__/ThemeProductsLoaderQuery.graphql';

/**
 * Taken from the connection's type, so it follows the fields and fragments that the query below
 * selects for a product.
 */
export type ThemeProduct = NodeOf<ThemeProductsLoader_LegacyTheme$data['products']>;

/**
 * Derived from the hook, so a change to what the hook returns reaches the code that uses this
 * type.
 */
export type LoadedTheme = ReturnType<typeof useThemeProducts>;

/** `screenName` identifies the theme. Lists with the same `screenName` and `queryKey` share their products. */
export function useThemeProducts(screenName: string, queryKey: string | null) {
  const query = useRelayQuery<ThemeProductsLoaderQuery>(
    graphql`
      query ThemeProductsLoaderQuery($screenName: String!, $queryKey: String) {
        legacyTheme(screenName: $screenName) {
          ...ThemeProductsLoader_LegacyTheme @arguments(first: 10, queryKey: $queryKey)
        }
      }
    `,
    { screenName, queryKey },
    { fetchKey: useFetchKey(), onFailure: showFailureToast },
  );
  // Relay leaves `after` and `first` out of a connection's identity but includes `queryKey`.
  // Further pages therefore join the same list, while a new `queryKey` starts a separate one.
  const { data, ...paging } = usePaginationFragment<
    ThemeProductsLoaderPaginationQuery,
    ThemeProductsLoader_LegacyTheme$key
  >(
    graphql`
      fragment ThemeProductsLoader_LegacyTheme on LegacyTheme
      @refetchable(queryName: "ThemeProductsLoaderPaginationQuery")
      @argumentDefinitions(
        after: { type: "String", defaultValue: null }
        first: { type: "Int", defaultValue: 10 }
        queryKey: { type: "String", defaultValue: null }
      ) {
        meta {
          backgroundColor
          eventStartedAt
          imageHeight
          imageUri
          imageWidth
          isHorizontal
          isOngoing
          screenName
          screenTitle
          title1
          title2
          underlineColor
          eventEndsAt
        }
        products(after: $after, first: $first, queryKey: $queryKey)
          @connection(key: "ThemeProductsLoader_products") {
          pageInfo {
            endCursor
            hasNextPage
          }
          edges {
            node {
              _id
              ...useProductImpression_Product
              ...useGetProductImpressionDataFormatter_Product
              ...RoundVerticalProductItem_Product
              ...ProductItemCard_Product
              ...useDynamicMoveToProductCallback_Product
            }
          }
        }
      }
    `,
    query.data?.legacyTheme ?? null,
  );
  // The first request asks for 10 products, regardless of the `pageSize` given here.
  const list = useRelayList({ ...paging, query, connection: data?.products, pageSize: 15 });
  /** `true` if the backend doesn't know the theme. */
  const isMissing = query.data !== undefined && !data?.products;
  // `meta` is undefined until the theme has loaded, and also if the theme is missing, so callers
  // need fallback texts.
  return { ...list, meta: data?.meta, isMissing };
}
