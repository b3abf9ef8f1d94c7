import { useCallback, useMemo, useRef, useState } from 'react';
import type { CatalogLoadState } from '../ui/lists/usePages';
import { withPlaceholders } from './catalogRows';

/** What the list wants of the invisible component that fetches its cards. */
export interface CatalogLoaderHandle {
  loadNext: (count: number) => void;
  /** What the loader was drawn with: it may still be at the category before. */
  variables: { c1: number };
}

interface Options<Card> {
  largeCategoryId: number;
  /** Names one run through a category: another name means another first page. */
  run: string;
  /** After a pull; the owner starts another run. */
  onRefresh?: () => void;
  onInitialDataLoaded?: (cards: Card[]) => void;
}

const pageSize = 20;
const placeholders = { first: 6, next: 4 };
const nothing: never[] = [];

/**
 * The memory of an endless list that shows one category at a time: every category keeps its cards, a pull or a retry
 * starts the one in sight anew. It draws nothing and fetches nothing: that is the loader's part.
 */
export function useCategoryPages<Card>({
  largeCategoryId,
  run,
  onRefresh,
  onInitialDataLoaded,
}: Options<Card>) {
  const [categories, setCategories] = useState<Record<number, CatalogLoadState<Card> | null>>({});
  const [refreshing, setRefreshing] = useState(false);
  const [attempt, setAttempt] = useState(0);
  const [failedRun, setFailedRun] = useState<string>();
  const loader = useRef<CatalogLoaderHandle>(null);

  const pages = categories[largeCategoryId];
  const hasFailed = failedRun === run;
  const items = useMemo(
    () => (hasFailed && !pages ? nothing : withPlaceholders(pages, placeholders)),
    [pages, hasFailed],
  );
  const latest = useRef({ isEmpty: true, onInitialDataLoaded });
  latest.current = { isEmpty: !pages, onInitialDataLoaded };

  const onStateChange = useCallback(
    (loaded: CatalogLoadState<Card>) => {
      const show = () => {
        setRefreshing(false);
        setFailedRun(undefined);
        setCategories((others) => ({ ...others, [largeCategoryId]: loaded }));
      };
      const { isEmpty, onInitialDataLoaded: tell } = latest.current;
      if (!isEmpty) {
        // Reading a further page fills a frame of a slow phone. The buyer is scrolling, so drawing it takes the next one.
        const frame = requestAnimationFrame(show);
        return () => cancelAnimationFrame(frame);
      }
      show();
      if (loaded.data.length) tell?.(loaded.data);
    },
    [largeCategoryId],
  );
  const retry = () => {
    setFailedRun(undefined);
    setAttempt(attempt + 1);
  };

  return {
    pages,
    /** The cards, and placeholders for those to come. */
    items,
    hasFailed,
    refreshing,
    retry,
    refresh: () => {
      if (refreshing || !(loader.current || hasFailed)) return;
      setRefreshing(true);
      setCategories({ ...categories, [largeCategoryId]: null });
      retry();
      onRefresh?.();
    },
    loadMore: () => {
      if (refreshing || loader.current?.variables.c1 !== largeCategoryId) return;
      loader.current.loadNext(pageSize);
    },
    loader: { ref: loader, attempt, onStateChange },
    /** The first page could not be had. */
    onLoaderFailed: () => {
      setFailedRun(run);
      setRefreshing(false);
    },
  };
}
