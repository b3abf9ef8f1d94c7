import { useCallback, useMemo, useRef, useState } from 'react';
import type { Disposable } from 'react-relay';

interface Connection<Card> {
  readonly edges?: ReadonlyArray<{ readonly node?: Card | null } | null> | null;
  readonly pageInfo: { readonly endCursor?: string | null };
}

/** What `usePaginationFragment` gives, and the connection in its data. */
interface Paging<Card> {
  connection: Connection<Card> | null | undefined;
  hasNext: boolean;
  isLoadingNext: boolean;
  loadNext: (count: number, options: { onComplete: (failure: Error | null) => void }) => Disposable;
}

/** What a list knows of its cards. */
export interface CatalogLoadState<Card> {
  /** Every card loaded so far. */
  data: Card[];
  hasNext: boolean;
  endCursor: string | null;
}

/** The kinds of cards that a catalogue list can draw. A newer backend may send others. */
const drawableKinds: readonly string[] = ['ProductCatalogCard', 'SkuCatalogCard'];

/** A page that failed is left alone for so long, in milliseconds: scrolling would ask many times a second. */
const restAfterFailure = 1000;

/** The cards of a paged list so far, and the way to the next ones, which is safe to call at any time. */
export function useCardPages<Card extends { readonly __typename: string }>(
  { connection, hasNext, isLoadingNext, loadNext }: Paging<Card>,
  kinds = drawableKinds,
) {
  const edges = connection?.edges;
  const endCursor = connection?.pageInfo.endCursor ?? null;
  const pages = useMemo(
    (): CatalogLoadState<Card> => ({
      data: (edges ?? []).flatMap((edge) =>
        edge?.node && kinds.includes(edge.node.__typename) ? edge.node : [],
      ),
      hasNext,
      endCursor,
    }),
    [edges, kinds, hasNext, endCursor],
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
