import type { ReactNode } from 'react';
import { ListState } from './ListState';
import { LoadMoreMarker } from './LoadMoreMarker';
import type { CatalogLoadState } from './usePages';

interface Props {
  pages: Pick<CatalogLoadState<unknown>, 'hasNext' | 'endCursor' | 'failure'>;
  /** Asks for the next page. */
  onReached: () => void;
  /** Stands below the rows while all is well. */
  children?: ReactNode;
}

/**
 * The footer of every paged list. It asks for the next page before the reader gets there. Of one that failed it says
 * so, and a press asks for it again.
 */
export const NextPage = ({ pages, onReached, children }: Props) =>
  pages.failure ? (
    <ListState
      // There are rows above it.
      count={1}
      hasFailed
      isLoading={pages.failure === 'retrying'}
      onRetry={onReached}
    />
  ) : (
    <>
      {pages.hasNext && (
        <LoadMoreMarker above={2400} endCursor={pages.endCursor} onReached={onReached} />
      )}
      {children}
    </>
  );
