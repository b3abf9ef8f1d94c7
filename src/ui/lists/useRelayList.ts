import { useMemo } from 'react';
import type { QueryAnswer } from '../useQueryAnswer';
import type { PagedList } from './PagedList';
import { type Paging, usePages } from './usePages';

interface Options<Node, Item> extends Paging<Node> {
  /** Of the query around the list, unless the whole screen waits for that. */
  answer?: QueryAnswer<unknown>;
  pageSize: number;
  /** Leaves a node out. The same function each time. */
  isShown?: (node: Node) => boolean;
  /** What the rows are made of, if not of the nodes. Nothing leaves one out. The same function each time. */
  toItem?: (node: Node) => Item | undefined;
}

/** A list by GraphQL: give it what `usePaginationFragment` gives. One that its answer lacks has failed. */
export function useRelayList<Node, Item = Node>({
  answer,
  pageSize,
  isShown,
  toItem,
  ...paging
}: Options<Node, Item>): PagedList<Item> {
  const { pages, loadNext } = usePages(paging, isShown);
  const nodes = pages?.data;
  const items = useMemo(
    () => (toItem ? nodes?.flatMap((node) => toItem(node) ?? []) : (nodes as Item[] | undefined)),
    [nodes, toItem],
  );
  const isWaiting = answer && !answer.data && !answer.hasFailed;
  const rest = pages?.hasNext ? 'more' : 'end';
  const hasFailed = pages ? pages.failure : answer;
  const settled = hasFailed ? 'failed' : rest;
  const state = isWaiting || paging.isLoadingNext ? 'loading' : settled;
  const loadMore = () => loadNext(pageSize);
  return {
    items,
    state,
    loadMore: () => {
      if (state === 'more') loadMore();
    },
    retry: () => {
      if (state === 'failed') (pages ? loadMore : answer?.retry)?.();
    },
  };
}
