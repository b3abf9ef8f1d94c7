import type { ReactNode } from 'react';
import { ListState } from './ListState';
import { LoadMoreMarker } from './LoadMoreMarker';
import { footOf, type PagedList } from './PagedList';

interface Props {
  list: PagedList<unknown>;
  /** Stands below the rows while all is well. */
  children?: ReactNode;
}

/**
 * The footer of a list that asks for the next page before the reader gets there. Of one that failed it says so, and a
 * press asks for it again.
 */
export const NextPage = ({ list, children }: Props) =>
  list.state === 'failed' || (list.state === 'loading' && !children) ? (
    <ListState {...footOf(list)} />
  ) : (
    <>
      {list.state === 'more' && (
        <LoadMoreMarker above={2400} onReached={list.loadMore} end={list.items?.length ?? 0} />
      )}
      {children}
    </>
  );
