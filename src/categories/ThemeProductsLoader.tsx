import { type Ref, useMemo } from 'react';
import { graphql, usePaginationFragment } from 'react-relay';
import { useListLoader } from '../ui/lists/useListLoader';
import type { ListLoaderHandle } from '../ui/lists/useLoadedState';
import { type CatalogLoadState, usePages } from '../ui/lists/usePages';
import { useLazyLoadQuery } from '../ui/Suspense';
import { useScreenAttempt } from '../ui/screenLayout';
import type {
  ThemeProductsLoader_LegacyTheme$data,
  ThemeProductsLoader_LegacyTheme$key,
} from './__generated__/ThemeProductsLoader_LegacyTheme.graphql';
import type { ThemeProductsLoaderPaginationQuery } from './__generated__/ThemeProductsLoaderPaginationQuery.graphql';
import type { ThemeProductsLoaderQuery } from './__generated__/ThemeProductsLoaderQuery.graphql';

type Edges = NonNullable<NonNullable<ThemeProductsLoader_LegacyTheme$data['products']>['edges']>;
export type ThemeProduct = NonNullable<NonNullable<Edges[number]>['node']>;

export interface LoadedTheme extends CatalogLoadState<ThemeProduct> {
  meta: ThemeProductsLoader_LegacyTheme$data['meta'];
}

interface Props {
  /** The name under which the server keeps the theme. */
  screenName: string;
  /** Lists with the same key share their products. */
  queryKey: string | null;
  onLoaded: (theme: LoadedTheme | null) => void;
  ref?: Ref<ListLoaderHandle>;
}

/** Fetches the products that the server has put together under a theme. Draws nothing. */
export function ThemeProductsLoader({ screenName, queryKey, onLoaded, ref }: Props) {
  const { legacyTheme } = useLazyLoadQuery<ThemeProductsLoaderQuery>(
    graphql`
      query ThemeProductsLoaderQuery($screenName: String!, $queryKey: String) {
        legacyTheme(screenName: $screenName) {
          ...ThemeProductsLoader_LegacyTheme @arguments(first: 10, queryKey: $queryKey)
        }
      }
    `,
    { screenName, queryKey },
    { fetchPolicy: 'store-or-network', fetchKey: useScreenAttempt() },
  );
  const { data, refetch, ...paging } = usePaginationFragment<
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
    legacyTheme ?? null,
  );
  const { pages, loadNext } = usePages({ ...paging, connection: data?.products });
  const meta = data?.meta;
  const loaded = useMemo(() => pages && { ...pages, meta }, [pages, meta]);
  useListLoader({
    loaded,
    loadNext,
    refetch,
    onLoaded,
    ref,
    pageSize: 15,
    refetchPolicy: 'network-only',
  });
  return null;
}
