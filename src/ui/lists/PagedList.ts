/** A list that loads page by page. `useRestList` and `useRelayList` return it, `PagedListFooter` shows its state. */
export interface PagedList<Item> {
  /** All loaded rows. `undefined` until the first response. */
  items?: readonly Item[];
  /**
   * The state of the latest request. After a successful request, "more" if another page can follow, otherwise "end".
   */
  state: 'loading' | 'failed' | 'more' | 'end';
  /** Requests the next page, if there is one and no page is loading. Can be called at any time. */
  loadMore: () => void;
  /** Repeats the failed request. */
  retry: () => void;
}

/** Returns the props of a `ListStateView` below the rows. */
export const listStatePropsOf = ({ items = [], state, retry }: PagedList<unknown>) => ({
  count: items.length,
  isLoading: state === 'loading',
  hasFailed: state === 'failed',
  hasMore: state === 'more',
  onRetry: retry,
});

const noop = () => {};

/** Turns a complete array into a `PagedList`. */
export const toPagedList = <Item>(items: readonly Item[]): PagedList<Item> => ({
  items,
  state: 'end',
  loadMore: noop,
  retry: noop,
});
