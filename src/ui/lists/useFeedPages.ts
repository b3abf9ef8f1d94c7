import { useCallback, useEffect, useRef, useState } from 'react';

/**
 * Loads the pages of a feed one at a time. Whoever wants more while one is on its way gets the next right after it.
 * `load` answers whether the page could be had.
 */
export function useFeedPages(load: () => Promise<boolean>) {
  const [isLoading, setIsLoading] = useState(true);
  const [hasFailed, setHasFailed] = useState(false);
  const state = useRef({ isBusy: false, isWanted: false, load });
  state.current.load = load;

  const loadMore = useCallback(async () => {
    const now = state.current;
    now.isWanted = true;
    if (now.isBusy) return;
    now.isBusy = true;
    setIsLoading(true);
    while (now.isWanted) {
      now.isWanted = false;
      const isThere = await now.load();
      setHasFailed(!isThere);
      // A feed that cannot be had is asked for again by the buyer, not by itself.
      if (!isThere) now.isWanted = false;
    }
    now.isBusy = false;
    setIsLoading(false);
  }, []);
  useEffect(() => {
    loadMore();
  }, [loadMore]);
  return { isLoading, hasFailed, loadMore };
}
