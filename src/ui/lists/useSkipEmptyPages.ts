import { useEffect, useRef } from 'react';

/** Maximum number of empty pages to skip in a row. */
const maxEmptyPages = 10;

/**
 * Loads the next page while a list is empty, because the user can't scroll down an empty list.
 *
 * Pass a stable `loadNext` function, and a `responseKey` that changes with each response.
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
