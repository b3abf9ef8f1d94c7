import { useCallback, useMemo, useState } from 'react';
import type { Disposable } from 'react-relay';
import type { RelayQueryResult } from '../loading/useRelayQuery';
import type { PagedList } from './PagedList';
import { useSkipEmptyPages } from './useSkipEmptyPages';

/** A paged list in a GraphQL response. */
export interface Connection<Node> {
  readonly edges?: ReadonlyArray<{ readonly node?: Node | null } | null | undefined> | null;
}

export type NodeOf<List extends Connection<unknown> | null | undefined> = NonNullable<
  NonNullable<NonNullable<NonNullable<List>['edges']>[number]>['node']
>;

/** Pass this value as `connection` if a loaded response contains no list. */
export const emptyConnection: { readonly edges?: undefined } = {};

interface Options<Node, Item> {
  connection: Connection<Node> | null | undefined;
  hasNext: boolean;
  isLoadingNext: boolean;
  loadNext: (count: number, options: { onComplete: (failure: Error | null) => void }) => Disposable;
  /** The result of `useRelayQuery`. Not needed with `useLazyLoadQuery`. */
  query?: RelayQueryResult<unknown>;
  pageSize: number;
  /** Filters the nodes. Pass the same function in every render. */
  isShown?: (node: NoInfer<Node>) => boolean;
  /** Converts a node, or returns `undefined` to omit it. Pass the same function in every render. */
  toItem?: (node: Node) => Item | undefined;
}

/** Creates a `PagedList` from the result of our own `usePaginationFragment`, not Relay's. */
export function useRelayList<Node, Item = Node>({
  connection,
  hasNext,
  isLoadingNext,
  loadNext,
  query,
  pageSize,
  isShown,
  toItem,
}: Options<Node, Item>): PagedList<Item> {
  const items = useMemo(
    () =>
      connection
        ? (connection.edges ?? []).flatMap((edge) => {
            const node = edge?.node;
            if (!node || isShown?.(node) === false) return [];
            return toItem ? (toItem(node) ?? []) : (node as unknown as Item);
          })
        : undefined,
    [connection, isShown, toItem],
  );
  /** The connection whose next page failed. A new filter creates a new connection, which resets the failure. */
  const [failedConnection, setFailedConnection] = useState<unknown>();
  const hasFailed = connection ? failedConnection === connection : query;
  const isQueryLoading = query && !query.data && !query.hasFailed;
  const [responseCount, setResponseCount] = useState(0);
  const loadMore = useCallback(() => {
    let hasReturned = false;
    loadNext(pageSize, {
      onComplete(error) {
        setFailedConnection(error ? connection : undefined);
        // If `onComplete` is called before `loadNext` returns, no page was loaded.
        if (hasReturned) setResponseCount((count) => count + 1);
      },
    });
    hasReturned = true;
  }, [loadNext, pageSize, connection]);
  const hasOnlyEmptyPages = items?.length === 0 && hasNext && !hasFailed;
  const isSkippingPages = useSkipEmptyPages(
    hasOnlyEmptyPages,
    isLoadingNext,
    loadMore,
    responseCount,
  );
  const isLoading = isQueryLoading || isLoadingNext || isSkippingPages;
  const idleState = hasNext && !hasOnlyEmptyPages ? 'more' : 'end';
  const state = isLoading ? 'loading' : hasFailed ? 'failed' : idleState;
  return {
    items: isSkippingPages ? undefined : items,
    state,
    loadMore: () => {
      if (state === 'more') loadMore();
    },
    retry: () => {
      if (state === 'failed') (connection ? loadMore : query?.retry)?.();
    },
  };
}
