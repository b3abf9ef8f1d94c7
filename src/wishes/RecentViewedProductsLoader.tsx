import { observer } from 'mobx-react-lite';
import type { Ref } from 'react';
import { graphql, readInlineData, usePaginationFragment } from 'react-relay';
import type { ListLoaderHandle } from '../ui/lists/useLoadedState';
import { useLazyLoadQuery } from '../ui/Suspense';
import type {
  RecentViewedProductsLoader_Product$data,
  RecentViewedProductsLoader_Product$key,
} from './__generated__/RecentViewedProductsLoader_Product.graphql';
import type { RecentViewedProductsLoader_User$key } from './__generated__/RecentViewedProductsLoader_User.graphql';
import type { RecentViewedProductsLoaderQuery } from './__generated__/RecentViewedProductsLoaderQuery.graphql';
import type { RecentViewedProductsLoaderUserPaginationQuery } from './__generated__/RecentViewedProductsLoaderUserPaginationQuery.graphql';
import { useUserAttempt } from './useUserAttempt';
import { type UserProducts, useUserProductList } from './useUserProductList';

export type RecentViewedProduct = RecentViewedProductsLoader_Product$data;

interface Props {
  onLoaded: (products: UserProducts<RecentViewedProduct> | null) => void;
  /** Another number asks again after a failure. */
  attempt?: number;
  ref?: Ref<ListLoaderHandle>;
}

/** Every card that shows one of these products spreads its fragment here: all screens share the one list. */
const readItem = (node: RecentViewedProductsLoader_Product$key) =>
  readInlineData(
    graphql`
      fragment RecentViewedProductsLoader_Product on Product
      @inline
      @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
        _id
        ...useGetProductImpressionDataFormatter_Product
          @arguments(dealType: $dealType, useFallback: $useFallback)
        ...useProductImpression_Product @arguments(dealType: $dealType, useFallback: $useFallback)
        ...SearchScreenRecentViewedProductItem_Product
          @arguments(dealType: $dealType, useFallback: $useFallback)
        ...HorizontalProductCardContainer_Product
          @arguments(dealType: $dealType, useFallback: $useFallback)
        ...MyInfoRecentViewedProductItem_Product
          @arguments(dealType: $dealType, useFallback: $useFallback)
        ...ProductQuestionSelectionItem_Product
          @arguments(dealType: $dealType, useFallback: $useFallback)
      }
    `,
    node,
  );

/** Fetches the products that the user opened last, and follows every further one. Draws nothing. */
export const RecentViewedProductsLoader = observer(function RecentViewedProductsLoader({
  onLoaded,
  attempt = 0,
  ref,
}: Props) {
  const { me } = useLazyLoadQuery<RecentViewedProductsLoaderQuery>(
    graphql`
      query RecentViewedProductsLoaderQuery {
        me {
          ...RecentViewedProductsLoader_User
        }
      }
    `,
    {},
    { fetchPolicy: 'network-only', fetchKey: `${useUserAttempt()} ${attempt}` },
  );
  const { data, ...pagination } = usePaginationFragment<
    RecentViewedProductsLoaderUserPaginationQuery,
    RecentViewedProductsLoader_User$key
  >(
    graphql`
      fragment RecentViewedProductsLoader_User on User
      @argumentDefinitions(
        after: { type: "String", defaultValue: null }
        first: { type: "Int", defaultValue: null }
      )
      @refetchable(queryName: "RecentViewedProductsLoaderUserPaginationQuery") {
        id
        recentViewedProducts(after: $after, first: $first)
          @connection(key: "RecentViewedProductsLoaderUser_recentViewedProducts") {
          pageInfo {
            endCursor
            hasNextPage
          }
          edges {
            node {
              ...RecentViewedProductsLoader_Product
            }
          }
        }
      }
    `,
    me ?? null,
  );
  useUserProductList({
    ...pagination,
    ref,
    onLoaded,
    userGlobalId: data?.id,
    connection: data?.recentViewedProducts,
    readItem,
    pageSize: 20,
  });
  return null;
});
