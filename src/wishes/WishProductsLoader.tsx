/*
 * Loads the wish list page by page for the screens that show it. The query fetches the user,
 * `usePagination` reads the connection, and `useRelayList` turns its nodes into items with
 * `readWishProductItem`. The fetch key ties the query to the user, to the last guest whose wishes
 * were moved and to the caller's retry count.
 */
import { graphql, readInlineData } from 'react-relay';
import { showFailureToast } from '../stores/user/toast';
import { usePaginationFragment } from '../ui/lists/usePaginationFragment';
import { useRelayList } from '../ui/lists/useRelayList';
import { useRelayQuery } from '../ui/loading/useRelayQuery';
import type {
  WishProductsLoader_Product$data,
  WishProductsLoader_Product$key,
} from './__generated__/WishProductsLoader_Product.graphql';
import type { WishProductsLoader_User$key } from './__generated__/WishProductsLoader_User.graphql';
import type { WishProductsLoaderQuery } from './__generated__/WishProductsLoaderQuery.graphql';
import type { WishProductsLoaderUserPaginationQuery } from './__generated__/WishProductsLoaderUserPaginationQuery.graphql';
import { getMigratedGuestId } from './reloadWishes';
import { useUserFetchKey } from './useUserFetchKey';

/**
 * `_id` and `id` can be read directly, while the fields of the spread fragments stay masked.
 */
export type WishProduct = WishProductsLoader_Product$data;

/**
 * `id` is selected here because `useWishProducts` returns it as the owner of the list.
 */
const usePagination = (user: WishProductsLoader_User$key | null) =>
  usePaginationFragment<WishProductsLoaderUserPaginationQuery, WishProductsLoader_User$key>(
    graphql`
      fragment WishProductsLoader_User on User
      @argumentDefinitions(after: { type: "String" }, first: { type: "Int" })
      @refetchable(queryName: "WishProductsLoaderUserPaginationQuery") {
        id
        wishProductList(after: $after, first: $first)
          @connection(key: "WishProductsLoaderUser_wishProductList") {
          edges {
            node {
              ...WishProductsLoader_Product
            }
          }
          pageInfo {
            endCursor
            hasNextPage
          }
        }
      }
    `,
    user,
  );

/** Reads a product of the wish list. The fragment contains the data for every screen that shows the list. */
export const readWishProductItem = (node: WishProductsLoader_Product$key) =>
  readInlineData(
    graphql`
      fragment WishProductsLoader_Product on Product @inline {
        _id
        id
        ...useGetProductImpressionDataFormatter_Product
        ...useProductImpression_Product
        ...WishListScreenWishedProductItem_Product
        ...HeartScreenListItem_Product
        ...ProductQuestionSelectionItem_Product
      }
    `,
    node,
  );

/** Change `refetchCount` to load the wishes again after a failure. Use this hook in an `observer`. */
export function useWishProducts(refetchCount = 0) {
  // A change in any of the three parts starts a new load: for the parts u, g1 and 0 the key is 'u
  // g1 0', and after a retry 'u g1 1'. No fetch policy is set, so cached data may be used. That's
  // why `reloadWishes` marks the cache as stale before it changes the guest id.
  const query = useRelayQuery<WishProductsLoaderQuery>(
    graphql`
      query WishProductsLoaderQuery {
        me {
          ...WishProductsLoader_User
        }
      }
    `,
    {},
    {
      fetchKey: `${useUserFetchKey()} ${getMigratedGuestId()} ${refetchCount}`,
      onFailure: showFailureToast,
    },
  );
  const { data, ...paging } = usePagination(query.data?.me ?? null);
  const list = useRelayList({
    ...paging,
    query,
    connection: data?.wishProductList,
    toItem: readWishProductItem,
    pageSize: 10,
  });
  /** Relay id of the user who owns the list. */
  const userGlobalId = data?.id ?? '';
  // The id is an empty string until the user has loaded, so check it before using it as a record
  // id.
  return { ...list, userGlobalId };
}
