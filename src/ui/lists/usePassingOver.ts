import { useEffect, useRef } from 'react';

/** So many pages without a single row are passed over. */
const mostEmptyPages = 10;

/**
 * All of a page may be sold out or not be for this user, and nobody reaches the end of an empty list: the next page is
 * asked for until there is something to show. Answers whether that goes on. `isEmpty` says that the list has no row yet,
 * and that more follow.
 */
export function usePassingOver(isEmpty: boolean, isBusy: boolean, loadNext: () => unknown) {
  const passed = useRef(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: asks once for each page
  useEffect(() => {
    if (!isEmpty) passed.current = 0;
    else if (!isBusy && passed.current < mostEmptyPages) {
      passed.current++;
      loadNext();
    }
  }, [isEmpty, isBusy]);
  return isEmpty && (isBusy || passed.current < mostEmptyPages);
}
