import { useEffect, useRef } from 'react';

/** So many pages without a single row are passed over. */
const maxEmptyPages = 10;

/**
 * All of a page may be sold out or not be for this user, and nobody reaches the end of an empty list: the next page is
 * asked for until there is something to show. Answers whether that goes on; after that an empty list has ended. `isEmpty`
 * says that it has no row yet, and that more follow. `loadNext` is another function only when there is reason to ask again,
 * and `responseKey` something else after each answer: one may come so soon that the list is never drawn as busy.
 */
export function useSkipEmptyPages(
  isEmpty: boolean,
  isBusy: boolean,
  loadNext: () => unknown,
  responseKey: unknown,
) {
  const skippedCount = useRef(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each answer leads to the next question
  useEffect(() => {
    if (!isEmpty) skippedCount.current = 0;
    else if (!isBusy && skippedCount.current < maxEmptyPages) {
      skippedCount.current++;
      loadNext();
    }
  }, [isEmpty, isBusy, loadNext, responseKey]);
  return isEmpty && (isBusy || skippedCount.current < maxEmptyPages);
}
