import { useEffect, useState } from 'react';
import { afterNextFrame } from '../platform/afterNextFrame';

/** Keeps the same page visible when the phone is unfolded. Call `updatePage` with the scroll offset. */
export function useVisiblePageIndex(pageLength: number, scrollTo: (offset: number) => void) {
  const [page, setPage] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new `pageLength` moves the page away
  useEffect(() => {
    // Waits a frame, because phones would otherwise scroll before they have rendered the new page length.
    if (page > 0) afterNextFrame().then(() => scrollTo(page * pageLength));
  }, [pageLength]);
  const updatePage = (offset: number) => {
    const nextPage = Math.round(offset / pageLength);
    setPage(nextPage);
    return nextPage;
  };
  return { page, updatePage };
}
