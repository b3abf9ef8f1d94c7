import { type Ref, useEffect, useImperativeHandle, useMemo } from 'react';
import type { usePaginationFragment } from 'react-relay';
import type { ListLoaderHandle } from './useLoadedState';

export interface UserProducts<Item> {
  /** All that were loaded so far. */
  products: Item[];
  hasNext: boolean;
  endCursor: string | null;
  /** The `id` of the user record that holds the list. */
  userGlobalId: string;
}

interface ProductConnection<Node> {
  readonly edges?: readonly { readonly node?: Node | null }[] | null;
  readonly pageInfo: { readonly endCursor?: string | null };
}

type Pagination = Pick<
  // biome-ignore lint/suspicious/noExplicitAny: only what all paginated fragments have in common is used
  ReturnType<typeof usePaginationFragment<any, any>>,
  'hasNext' | 'isLoadingNext' | 'loadNext' | 'refetch'
>;

interface Options<Node, Item> extends Pagination {
  ref?: Ref<ListLoaderHandle>;
  onLoaded?: (products: UserProducts<Item> | null) => void;
  userGlobalId?: string;
  connection?: ProductConnection<Node> | null;
  /** The same function each time. */
  readItem: (node: Node) => Item;
  pageSize: number;
  refetchPolicy?: 'network-only';
}

/** Reports a list of the user's own products, whole, whenever anything has changed it, and offers its handle. */
export function useUserProductList<Node, Item>({
  ref,
  onLoaded,
  userGlobalId,
  connection,
  readItem,
  pageSize,
  refetchPolicy,
  hasNext,
  isLoadingNext,
  loadNext,
  refetch,
}: Options<Node, Item>) {
  useImperativeHandle(
    ref,
    () => ({
      loadMore: () => {
        if (hasNext && !isLoadingNext) loadNext(pageSize);
      },
      refetch: () => {
        refetch({}, { fetchPolicy: refetchPolicy });
      },
    }),
    [hasNext, isLoadingNext, loadNext, refetch, pageSize, refetchPolicy],
  );
  const loaded = useMemo(
    () =>
      connection && userGlobalId
        ? {
            products: (connection.edges ?? []).flatMap(({ node }) => (node ? readItem(node) : [])),
            hasNext,
            endCursor: connection.pageInfo.endCursor ?? null,
            userGlobalId,
          }
        : null,
    [connection, userGlobalId, readItem, hasNext],
  );
  useEffect(() => onLoaded?.(loaded), [onLoaded, loaded]);
}
