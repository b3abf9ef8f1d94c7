/*
 * Loads the user's recently viewed products and hands them out as a paged list of plain items. The
 * query fetches the user, the refetchable fragment reads the connection from it and supplies the
 * paging controls, and `useRelayList` combines both with the query's state. Each node passes
 * through `readItem`, which gives the screens a typed object that they can pass on as a fragment
 * reference.
 */
import { graphql, readInlineData } from 'react-relay';
import { showFailureToast } from '../stores/user/toast';
import { usePaginationFragment } from '../ui/lists/usePaginationFragment';
import { useRelayList } from '../ui/lists/useRelayList';
import { useRelayQuery } from '../ui/loading/useRelayQuery';
import type {
  RecentViewedProductsLoader_Product$data,
  RecentViewedProductsLoader_Product$key,
} from './__generated__/RecentViewedProductsLoader_Product.graphql';
import type { RecentViewedProductsLoader_User$key } from './__generated__/RecentViewedProductsLoader_User.graphql';
import type { RecentViewedProductsLoaderQuery } from './__generated__/RecentViewedProductsLoaderQuery.graphql';
import type { RecentViewedProductsLoaderUserPaginationQuery } from './__generated__/RecentViewedProductsLoaderUserPaginationQuery.graphql';
import { useUserFetchKey } from './useUserFetchKey';

/**
 * Relay masks the spread fragments, so just `_id` can be read directly. The other fields are
 * available to the components and hooks whose fragments are spread in `readItem`.
 */
export type RecentViewedProduct = RecentViewedProductsLoader_Product$data;

/** The fragment contains the data for every screen that shows the list. */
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

/** Loads the recently viewed products page by page. Use this hook in an `observer`. */
export function useRecentlyViewedProducts() {
  // 'network-only' requests the list again on mount even if Relay has it in the cache, since the
  // visits may have changed meanwhile. A new value from `useUserFetchKey` also starts a new
  // request.
  const query = useRelayQuery<RecentViewedProductsLoaderQuery>(
    graphql`
      query RecentViewedProductsLoaderQuery {
        me {
          ...RecentViewedProductsLoader_User
        }
      }
    `,
    {},
    { fetchPolicy: 'network-only', fetchKey: useUserFetchKey(), onFailure: showFailureToast },
  );
  // Keep the connection key equal to the one in `putFirstInRecentlyViewed`, which uses it to find
  // this list in the store. `after` and `first` aren't part of the connection's id, but another
  // argument on the field would be, and that function would then miss the list. Without a user the
  // fragment gets null, and `connection` below is undefined.
  const { data, ...paging } = usePaginationFragment<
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
    query.data?.me ?? null,
  );
  // `readInlineData` isn't a hook, so `readItem` may run once for each node. The first query sets
  // no `first`, so this page size doesn't determine how many products it returns.
  return useRelayList({
    ...paging,
    query,
    connection: data?.recentViewedProducts,
    toItem: readItem,
    pageSize: 20,
  });
}
