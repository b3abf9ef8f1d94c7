/** A list that comes page by page, from `useRestList` or `useRelayList`. */
export interface PagedList<Item> {
  /** All so far; nothing before the first answer. */
  items?: readonly Item[];
  /** A page is on its way or could not be had; otherwise more may follow, or this is the end. */
  state: 'loading' | 'failed' | 'more' | 'end';
  /** Asks for the next page, if there is one and none is on its way. Safe to call at any time. */
  loadMore: () => void;
  /** Asks again for what has failed. */
  retry: () => void;
}

/** What a `ListStateView` below the rows says of them. */
export const listStatePropsOf = ({ items = [], state, retry }: PagedList<unknown>) => ({
  count: items.length,
  isLoading: state === 'loading',
  hasFailed: state === 'failed',
  hasMore: state === 'more',
  onRetry: retry,
});

const noop = () => {};

/** A list that is there in one piece. */
export const toPagedList = <Item>(items: readonly Item[]): PagedList<Item> => ({
  items,
  state: 'end',
  loadMore: noop,
  retry: noop,
});
