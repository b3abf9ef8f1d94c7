import { useCallback, useMemo, useState } from 'react';
import type { Disposable } from 'react-relay';
import type { RelayQueryResult } from '../useRelayQuery';
import type { PagedList } from './PagedList';
import { useSkipEmptyPages } from './useSkipEmptyPages';

/** A paged list as the server gives it. */
export interface Connection<Node> {
  readonly edges?: ReadonlyArray<{ readonly node?: Node | null } | null | undefined> | null;
}

export type NodeOf<List extends Connection<unknown> | null | undefined> = NonNullable<
  NonNullable<NonNullable<NonNullable<List>['edges']>[number]>['node']
>;

/** In place of a list that the server leaves out because it is empty. */
export const emptyConnection: { readonly edges?: undefined } = {};

interface Options<Node, Item> {
  connection: Connection<Node> | null | undefined;
  hasNext: boolean;
  isLoadingNext: boolean;
  loadNext: (count: number, options: { onComplete: (failure: Error | null) => void }) => Disposable;
  /** Of the query around the list, unless the whole screen waits for that. */
  query?: RelayQueryResult<unknown>;
  pageSize: number;
  /** Leaves a node out. The same function each time. */
  isShown?: (node: NoInfer<Node>) => boolean;
  /** What the rows are made of, if not of the nodes. Nothing leaves one out. The same function each time. */
  toItem?: (node: Node) => Item | undefined;
}

/** A list by GraphQL: give it what `usePaginationFragment` gives. One that its answer lacks has failed. */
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
  /** The list whose next page could not be had: after another choice there is another one. */
  const [failedConnection, setFailedConnection] = useState<unknown>();
  const hasFailed = connection ? failedConnection === connection : query;
  const isQueryLoading = query && !query.data && !query.hasFailed;
  const [responseCount, setResponseCount] = useState(0);
  const loadMore = useCallback(() => {
    let hasReturned = false;
    loadNext(pageSize, {
      onComplete(error) {
        setFailedConnection(error ? connection : undefined);
        // While Relay loads the list anew it asks for nothing and says so at once. It gives another function after that.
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
