import { useCallback, useMemo, useRef, useState } from 'react';
import type { Disposable } from 'react-relay';

/** A paged list as the server gives it. */
export interface Connection<Product> {
  readonly edges?: ReadonlyArray<{ readonly node?: Product | null } | null | undefined> | null;
  readonly pageInfo: { readonly endCursor?: string | null };
}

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
}

/** A page that failed is left alone for so long, in milliseconds: scrolling would ask many times a second. */
const restAfterFailure = 1000;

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
  const pages = useMemo(
    (): CatalogLoadState<Product> | null =>
      connection
        ? {
            data: (connection.edges ?? []).flatMap((edge) =>
              edge?.node && isShown(edge.node) ? edge.node : [],
            ),
            hasNext,
            endCursor: connection.pageInfo.endCursor ?? null,
          }
        : null,
    [connection, isShown, hasNext],
  );

  const failedAt = useRef(0);
  const [hasFailed, setHasFailed] = useState(false);
  const loadMore = useCallback(
    (count: number) => {
      if (!hasNext || isLoadingNext || Date.now() - failedAt.current < restAfterFailure) return;
      loadNext(count, {
        onComplete: (failure) => {
          if (failure) failedAt.current = Date.now();
          setHasFailed(failure !== null);
        },
      });
    },
    [hasNext, isLoadingNext, loadNext],
  );
  /** `hasFailed` tells of the latest page asked for. */
  return { pages, loadNext: loadMore, hasFailed };
}
