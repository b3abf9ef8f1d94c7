import type { ComponentProps, ReactNode } from 'react';
import { BottomSpacer } from '../BottomSpacer';
import { ListState } from './ListState';
import { LoadMoreMarker } from './LoadMoreMarker';
import { listStatePropsOf, type PagedList } from './PagedList';

interface Props
  extends Pick<
    Partial<ComponentProps<typeof ListState>>,
    'emptyText' | 'onRetry' | 'placeholder' | 'wayOn'
  > {
  list: PagedList<unknown>;
  /** Stands below the rows while more are to come, in place of a spinner. Null where the rows end in placeholders. */
  toCome?: ReactNode;
}

/** As `ListState`, and asks for the next page before the reader gets there. */
export function PagedListFooter({ list, toCome, ...said }: Props) {
  const { items, state, loadMore } = list;
  const hasRows = Boolean(items?.length);
  const isQuiet = {
    loading: toCome === null || (hasRows && toCome !== undefined),
    failed: false,
    more: true,
    end: hasRows,
  }[state];
  if (!isQuiet) return <ListState {...listStatePropsOf(list)} {...said} />;
  return (
    <>
      {state === 'more' && (
        <LoadMoreMarker above={2400} end={items?.length ?? 0} onReached={loadMore} />
      )}
      {state === 'end' ? <BottomSpacer /> : toCome}
    </>
  );
}
