import { observer } from 'mobx-react-lite';
import type { ReactNode, Ref } from 'react';
import { graphql, readInlineData, usePaginationFragment } from 'react-relay';
import type { ListLoaderHandle } from '../ui/lists/useLoadedState';
import { useLazyLoadQuery } from '../ui/Suspense';
import type {
  WishProductsLoader_Product$data,
  WishProductsLoader_Product$key,
} from './__generated__/WishProductsLoader_Product.graphql';
import type { WishProductsLoader_User$key } from './__generated__/WishProductsLoader_User.graphql';
import type { WishProductsLoaderQuery } from './__generated__/WishProductsLoaderQuery.graphql';
import type { WishProductsLoaderUserPaginationQuery } from './__generated__/WishProductsLoaderUserPaginationQuery.graphql';
import { useUserAttempt } from './useUserAttempt';
import { type UserProducts, useUserProductList } from './useUserProductList';

export type WishProduct = WishProductsLoader_Product$data;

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

interface Props {
  onLoaded?: (products: UserProducts<WishProduct> | null) => void;
  render?: (list: ReturnType<typeof usePagination>) => ReactNode;
  /** Another number asks again after a failure. */
  attempt?: number;
  ref?: Ref<ListLoaderHandle>;
}

/** Every card that shows one of these products spreads its fragment here: all screens share the one list. */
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

/** Fetches the products that the user marked with the heart, and follows every change. Draws nothing by itself. */
export const WishProductsLoader = observer(function WishProductsLoader({
  onLoaded,
  render,
  attempt = 0,
  ref,
}: Props) {
  const { me } = useLazyLoadQuery<WishProductsLoaderQuery>(
    graphql`
      query WishProductsLoaderQuery {
        me {
          ...WishProductsLoader_User
        }
      }
    `,
    {},
    {
      fetchPolicy: 'store-or-network',
      fetchKey: `${useUserAttempt()} ${attempt}`,
      UNSTABLE_renderPolicy: 'full',
    },
  );
  const list = usePagination(me ?? null);
  useUserProductList({
    ...list,
    ref,
    onLoaded,
    userGlobalId: list.data?.id,
    connection: list.data?.wishProductList,
    readItem: readWishProductItem,
    pageSize: 10,
    refetchPolicy: 'network-only',
  });
  return render?.(list);
});
