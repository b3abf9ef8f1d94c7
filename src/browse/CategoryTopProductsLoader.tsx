/*
 * Loads a category's product connection through Relay and hands it to the owner as a plain list.
 * The query finds the category, the fragment pages through its `topProducts`, `loadedList`
 * flattens the edges, and `useListLoader` reports the result and fills `ref` with `loadMore` and
 * `refetch`. A missing category travels the same path as null, so `onLoaded` gets null and not an
 * empty list.
 */
import { type Ref, useMemo } from 'react';
import { graphql, useLazyLoadQuery, usePaginationFragment } from 'react-relay';
import { useScreenAttempt } from '../ui/screenLayout';
import type {
  CategoryTopProductsLoader_LegacyCategory$data,
  CategoryTopProductsLoader_LegacyCategory$key,
} from './__generated__/CategoryTopProductsLoader_LegacyCategory.graphql';
import type { CategoryTopProductsLoaderPaginationQuery } from './__generated__/CategoryTopProductsLoaderPaginationQuery.graphql';
import type { CategoryTopProductsLoaderQuery } from './__generated__/CategoryTopProductsLoaderQuery.graphql';
import { type LoadedList, loadedList } from './loadedList';
import { useListLoader } from './useListLoader';
import type { ListLoaderHandle } from './useLoadedState';

type Edges = NonNullable<
  NonNullable<CategoryTopProductsLoader_LegacyCategory$data['topProducts']>['edges']
>;
/**
 * Relay types the edges and their nodes as nullable. `loadedList` drops the null ones, so this
 * type can exclude null.
 */
export type TopProduct = NonNullable<NonNullable<Edges[number]>['node']>;

interface Props {
  /** The large or the medium category. */
  c1?: number;
  c2?: number;
  /**
   * Pass a stable function: the effect in `useListLoader` depends on it, so a new one is called
   * again even if the list is the same.
   */
  onLoaded: (products: LoadedList<TopProduct> | null) => void;
  ref?: Ref<ListLoaderHandle>;
}

/** Fetches the products that sell best in a category. Draws nothing. */
export function CategoryTopProductsLoader({ c1, c2, onLoaded, ref }: Props) {
  // Suspends until the data is there. A new `fetchKey` makes Relay evaluate the query again, which
  // a plain re-render with equal variables doesn't do.
  const { legacyCategory } = useLazyLoadQuery<CategoryTopProductsLoaderQuery>(
    graphql`
      query CategoryTopProductsLoaderQuery($c1: Int, $c2: Int) {
        legacyCategory(largeCategoryId: $c1, mediumCategoryId: $c2) {
          ...CategoryTopProductsLoader_LegacyCategory
        }
      }
    `,
    { c1, c2 },
    { fetchPolicy: 'store-or-network', fetchKey: useScreenAttempt() },
  );
  const { data, ...pagination } = usePaginationFragment<
    CategoryTopProductsLoaderPaginationQuery,
    CategoryTopProductsLoader_LegacyCategory$key
  >(
    graphql`
      fragment CategoryTopProductsLoader_LegacyCategory on LegacyCategory
      @refetchable(queryName: "CategoryTopProductsLoaderPaginationQuery")
      @argumentDefinitions(
        after: { type: "String" }
        first: { type: "Int", defaultValue: 20 }
      ) {
        topProducts(after: $after, first: $first)
          @connection(key: "CategoryTopProductsLoader_topProducts") {
          pageInfo {
            endCursor
            hasNextPage
          }
          edges {
            node {
              _id
              ...useProductImpression_Product
              ...useGetProductImpressionDataFormatter_Product
              ...CategoryTopProductHorizontalScrollSectionItem_Product
            }
          }
        }
      }
    `,
    legacyCategory ?? null,
  );
  const { hasNext } = pagination;
  const products = data?.topProducts;
  // `useListLoader` reports on every new object, so the memo limits reports to real changes of the
  // list or of `hasNext`.
  const loaded = useMemo(() => loadedList(products, hasNext), [products, hasNext]);
  // The first page has 20 products, the fragment's default, and each `loadMore` asks for 10: 20,
  // 30, 40. A refetch goes to the network even if the store has the data.
  useListLoader({
    ...pagination,
    loaded,
    onLoaded,
    ref,
    pageSize: 10,
    refetchPolicy: 'network-only',
  });
  return null;
}
