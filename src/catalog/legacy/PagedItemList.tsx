import type { ComponentProps } from 'react';
import { ListState } from '../../ui/lists/ListState';
import type { ItemPages } from './useItemPages';
import { VerticalItemList } from './VerticalItemList';

interface Props
  extends Omit<
    ComponentProps<typeof VerticalItemList>,
    'data' | 'onEndReached' | 'ListFooterComponent'
  > {
  pages: ItemPages;
  emptyText?: string;
  /** Stands below the last product. */
  endText?: string;
  failureText?: string;
  footStyle?: ComponentProps<typeof ListState>['footStyle'];
}

/** A `VerticalItemList` that asks for its pages, and says so when it is empty or could not be had. */
export function PagedItemList({
  pages,
  emptyText,
  endText,
  failureText,
  footStyle,
  ...list
}: Props) {
  const { items, hasFailed, hasMore, isLoading, loadMore } = pages;
  return (
    <VerticalItemList
      {...list}
      data={hasFailed ? (items ?? []) : items}
      ListFooterComponent={
        items || hasFailed ? (
          <ListState
            count={items?.length ?? 0}
            emptyText={emptyText}
            endText={endText}
            failureText={failureText}
            footStyle={footStyle}
            hasFailed={hasFailed}
            hasMore={hasMore}
            isLoading={isLoading}
            onRetry={loadMore}
          />
        ) : undefined
      }
      // A page that failed is asked for again by the buyer.
      onEndReached={hasMore && !hasFailed ? loadMore : undefined}
    />
  );
}
