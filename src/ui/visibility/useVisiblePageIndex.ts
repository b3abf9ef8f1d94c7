import { useEffect, useState } from 'react';
import { afterNextFrame } from '../../platform/afterNextFrame';

/** Keeps the same page visible when the phone is unfolded. Call `updatePage` with the scroll offset. */
export function useVisiblePageIndex(pageLength: number, scrollTo: (offset: number) => void) {
  const [page, setPage] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new `pageLength` requires scrolling
  useEffect(() => {
    // The pages must have their new size before `scrollTo` is called.
    if (page > 0) afterNextFrame().then(() => scrollTo(page * pageLength));
  }, [pageLength]);
  const updatePage = (offset: number) => {
    const nextPage = Math.round(offset / pageLength);
    setPage(nextPage);
    return nextPage;
  };
  return { page, updatePage };
}
