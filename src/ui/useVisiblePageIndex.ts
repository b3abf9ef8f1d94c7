import { useEffect, useState } from 'react';
import { afterNextFrame } from '../platform/afterNextFrame';

/**
 * Which of several pages, all of this length, is scrolled into sight, from 0. `updatePage` hears of the offset and answers
 * the page there. Whoever unfolds the phone goes on to see the same one.
 */
export function useVisiblePageIndex(pageLength: number, scrollTo: (offset: number) => void) {
  const [page, setPage] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another length moves the page out of its place
  useEffect(() => {
    // A phone scrolls before it draws the new lengths, unless it is given the time.
    if (page > 0) afterNextFrame().then(() => scrollTo(page * pageLength));
  }, [pageLength]);
  const updatePage = (offset: number) => {
    const nextPage = Math.round(offset / pageLength);
    setPage(nextPage);
    return nextPage;
  };
  return { page, updatePage };
}
