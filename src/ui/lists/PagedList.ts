/** A list that loads page by page. `PagedListFooter` shows its state. */
export interface PagedList<Item> {
  /** All loaded rows. Can be `undefined` before any rows have loaded. */
  items?: readonly Item[];
  /** "more": another page can follow. "end": no more pages will be loaded. */
  state: 'loading' | 'failed' | 'more' | 'end';
  /** Can be called at any time, even while a page is loading. */
  loadMore: () => void;
  retry: () => void;
}

/** For `ListStateView`. */
export const listStatePropsOf = ({ items = [], state, retry }: PagedList<unknown>) => ({
  count: items.length,
  isLoading: state === 'loading',
  hasFailed: state === 'failed',
  hasMore: state === 'more',
  onRetry: retry,
});

const noop = () => {};

export const toPagedList = <Item>(items: readonly Item[]): PagedList<Item> => ({
  items,
  state: 'end',
  loadMore: noop,
  retry: noop,
});
