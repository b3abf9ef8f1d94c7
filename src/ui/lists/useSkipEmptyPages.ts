import { useEffect, useRef } from 'react';

/** Maximum number of successive pages without a row that are skipped. */
const maxEmptyPages = 10;

/**
 * Loads further pages until a list has a row to show. All products of a page can be sold out or hidden, and the user
 * can't scroll down an empty list to load more. Returns whether pages are still being skipped.
 *
 * - `isEmpty`: whether the list has no row yet, but a next page.
 * - `loadNext`: has to be stable, because a new function triggers another request.
 * - `responseKey`: has to change with each response. `isBusy` isn't enough, because the component may not render at all
 *   during a fast request.
 */
export function useSkipEmptyPages(
  isEmpty: boolean,
  isBusy: boolean,
  loadNext: () => unknown,
  responseKey: unknown,
) {
  const skippedCount = useRef(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each response triggers the next request
  useEffect(() => {
    if (!isEmpty) skippedCount.current = 0;
    else if (!isBusy && skippedCount.current < maxEmptyPages) {
      skippedCount.current++;
      loadNext();
    }
  }, [isEmpty, isBusy, loadNext, responseKey]);
  return isEmpty && (isBusy || skippedCount.current < maxEmptyPages);
}
