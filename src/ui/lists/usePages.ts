import { useCallback, useMemo, useState } from 'react';
import type { Disposable } from 'react-relay';
import type { PagedList } from './PagedList';

/** A paged list as the server gives it. */
export interface Connection<Product> {
  readonly edges?: ReadonlyArray<{ readonly node?: Product | null } | null | undefined> | null;
  readonly pageInfo: { readonly endCursor?: string | null };
}

/** In place of a list that the server leaves out because it is empty. */
export const noConnection: Connection<never> = { pageInfo: {} };

/** What `usePaginationFragment` gives, and the connection in its data. */
export interface Paging<Product> {
  connection: Connection<Product> | null | undefined;
  hasNext: boolean;
  isLoadingNext: boolean;
  loadNext: (count: number, options: { onComplete: (failure: Error | null) => void }) => Disposable;
}

/** What a list knows of its products. */
export interface CatalogLoadState<Product> {
  /** All that were loaded so far. */
  data: Product[];
  hasNext: boolean;
  endCursor: string | null;
  /** The latest page asked for could not be had. */
  failure?: 'told' | 'retrying';
}

const isAnything = () => true;

/**
 * The products of a paged list so far, or null if the server has no such list, and the way to the next ones, which is
 * safe to call at any time.
 */
export function usePages<Product>(
  { connection, hasNext, isLoadingNext, loadNext }: Paging<Product>,
  /** The same function each time. */
  isShown: (product: Product) => boolean = isAnything,
) {
  // The same list as long as its products are the same: a new one is drawn anew.
  const data = useMemo(
    () =>
      (connection?.edges ?? []).flatMap((edge) =>
        edge?.node && isShown(edge.node) ? edge.node : [],
      ),
    [connection, isShown],
  );
  const endCursor = connection?.pageInfo.endCursor ?? null;
  // Of this list: after another choice there is another one.
  const [latest, setLatest] = useState<{ of: unknown; failure: 'told' | 'retrying' }>();
  const failure = latest?.of === connection ? latest?.failure : undefined;
  const pages = useMemo(
    (): CatalogLoadState<Product> | null =>
      connection ? { data, hasNext, endCursor, failure } : null,
    [connection, data, hasNext, endCursor, failure],
  );

  const loadMore = useCallback(
    (count: number) => {
      if (!hasNext || isLoadingNext) return;
      setLatest((before) => before && { ...before, failure: 'retrying' });
      loadNext(count, {
        onComplete: (error) => setLatest(error ? { of: connection, failure: 'told' } : undefined),
      });
    },
    [connection, hasNext, isLoadingNext, loadNext],
  );
  return { pages, loadNext: loadMore };
}

/** The same as a `PagedList`, for pages that a loader has reported. */
export function pagedList<Product>(
  { data, hasNext, failure }: CatalogLoadState<Product>,
  loadMore: () => void,
): PagedList<Product> {
  const settled = hasNext ? 'more' : 'end';
  const state = failure ? ({ told: 'failed', retrying: 'loading' } as const)[failure] : settled;
  return { items: data, state, loadMore, retry: loadMore };
}
