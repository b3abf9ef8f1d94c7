import { graphql } from 'react-relay';
import { showFailureToast } from '../stores/user/toast';
import { usePaginationFragment } from '../ui/lists/usePaginationFragment';
import { useRelayList } from '../ui/lists/useRelayList';
import { useRelayQuery } from '../ui/loading/useRelayQuery';
import { useFetchKey } from '../ui/screens/SectionBoundary';
import type { CategoryTopProductsLoader_LegacyCategory$key } from './__generated__/CategoryTopProductsLoader_LegacyCategory.graphql';
import type { CategoryTopProductsLoaderPaginationQuery } from './__generated__/CategoryTopProductsLoaderPaginationQuery.graphql';
import type { CategoryTopProductsLoaderQuery } from './__generated__/CategoryTopProductsLoaderQuery.graphql';

interface Category {
  /** Set `c1` for a large category, or `c2` for a medium category. */
  c1?: number;
  c2?: number;
}

export function useCategoryTopProducts({ c1, c2 }: Category) {
  const query = useRelayQuery<CategoryTopProductsLoaderQuery>(
    graphql`
      query CategoryTopProductsLoaderQuery($c1: Int, $c2: Int) {
        legacyCategory(largeCategoryId: $c1, mediumCategoryId: $c2) {
          ...CategoryTopProductsLoader_LegacyCategory
        }
      }
    `,
    { c1, c2 },
    { fetchKey: useFetchKey(), onFailure: showFailureToast },
  );
  const { data, ...paging } = usePaginationFragment<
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
    query.data?.legacyCategory ?? null,
  );
  return useRelayList({ ...paging, query, connection: data?.topProducts, pageSize: 10 });
}
