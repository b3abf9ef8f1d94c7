import type { ComponentProps, ReactNode } from 'react';
import { BottomSpacer } from '../screens/BottomSpacer';
import { ListStateView } from './ListStateView';
import { LoadMoreMarker } from './LoadMoreMarker';
import { listStatePropsOf, type PagedList } from './PagedList';

interface Props
  extends Pick<
    Partial<ComponentProps<typeof ListStateView>>,
    'emptyText' | 'onRetry' | 'placeholder' | 'emptyAction'
  > {
  list: PagedList<unknown>;
  /** Shown below the rows while more rows can follow. `null` shows nothing. */
  morePlaceholder?: ReactNode;
}

/** The footer of a `PagedList`. Requests the next page before the user reaches the end. */
export function PagedListFooter({ list, morePlaceholder, ...listStateProps }: Props) {
  const { items, state, loadMore } = list;
  const hasRows = Boolean(items?.length);
  const hidesListState = {
    loading: morePlaceholder === null || (hasRows && morePlaceholder !== undefined),
    failed: false,
    more: true,
    end: hasRows,
  }[state];
  if (!hidesListState) return <ListStateView {...listStatePropsOf(list)} {...listStateProps} />;
  return (
    <>
      {state === 'more' && (
        <LoadMoreMarker
          preloadDistance={2400}
          loadedCount={items?.length ?? 0}
          onReached={loadMore}
        />
      )}
      {state === 'end' ? <BottomSpacer /> : morePlaceholder}
    </>
  );
}
