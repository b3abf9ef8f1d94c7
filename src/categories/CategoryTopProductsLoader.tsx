import type { Ref } from 'react';
import { graphql, usePaginationFragment } from 'react-relay';
import { useListLoader } from '../ui/lists/useListLoader';
import type { ListLoaderHandle } from '../ui/lists/useLoadedState';
import { type CatalogLoadState, usePages } from '../ui/lists/usePages';
import { useLazyLoadQuery } from '../ui/Suspense';
import { useScreenAttempt } from '../ui/screenLayout';
import type {
  CategoryTopProductsLoader_LegacyCategory$data,
  CategoryTopProductsLoader_LegacyCategory$key,
} from './__generated__/CategoryTopProductsLoader_LegacyCategory.graphql';
import type { CategoryTopProductsLoaderPaginationQuery } from './__generated__/CategoryTopProductsLoaderPaginationQuery.graphql';
import type { CategoryTopProductsLoaderQuery } from './__generated__/CategoryTopProductsLoaderQuery.graphql';

type Edges = NonNullable<
  NonNullable<CategoryTopProductsLoader_LegacyCategory$data['topProducts']>['edges']
>;
export type TopProduct = NonNullable<NonNullable<Edges[number]>['node']>;

interface Props {
  /** The large or the medium category. */
  c1?: number;
  c2?: number;
  onLoaded: (products: CatalogLoadState<TopProduct> | null) => void;
  ref?: Ref<ListLoaderHandle>;
}

/** Fetches the products that sell best in a category. Draws nothing. */
export function CategoryTopProductsLoader({ c1, c2, onLoaded, ref }: Props) {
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
  const { data, refetch, ...paging } = usePaginationFragment<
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
  const { pages, loadNext } = usePages({ ...paging, connection: data?.topProducts });
  useListLoader({
    loaded: pages,
    loadNext,
    refetch,
    onLoaded,
    ref,
    pageSize: 10,
    refetchPolicy: 'network-only',
  });
  return null;
}
