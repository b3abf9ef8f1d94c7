import type { ReactNode } from 'react';
import { ListState } from './ListState';
import { LoadMoreMarker } from './LoadMoreMarker';
import { footOf, type PagedList } from './PagedList';

interface Props {
  list: PagedList<unknown>;
  /** Stands below the rows while more are to come, in place of a spinner. Null where the rows end in placeholders. */
  toCome?: ReactNode;
}

/**
 * The footer of a list that asks for the next page before the reader gets there. Of one that failed it says so, and a
 * press asks for it again.
 */
export function NextPage({ list, toCome }: Props) {
  const { items, state, loadMore } = list;
  if (state === 'end') return null;
  if (state === 'failed' || (state === 'loading' && toCome === undefined))
    return <ListState {...footOf(list)} />;
  return (
    <>
      {state === 'more' && (
        <LoadMoreMarker above={2400} end={items?.length ?? 0} onReached={loadMore} />
      )}
      {toCome}
    </>
  );
}
