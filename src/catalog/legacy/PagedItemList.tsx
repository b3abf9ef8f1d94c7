import type { ComponentProps } from 'react';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { ListStateView } from '../../ui/lists/ListStateView';
import { listStatePropsOf, type PagedList } from '../../ui/lists/PagedList';
import { VerticalItemList } from './VerticalItemList';

interface Props
  extends Omit<
    ComponentProps<typeof VerticalItemList>,
    'data' | 'onEndReached' | 'ListFooterComponent'
  > {
  pages: PagedList<LegacyItem>;
  emptyText?: string;
  endText?: string;
  failureText?: string;
  footerStyle?: ComponentProps<typeof ListStateView>['footerStyle'];
}

/** A `VerticalItemList` that loads its pages and shows empty and error states. */
export function PagedItemList({
  pages,
  emptyText,
  endText,
  failureText,
  footerStyle,
  ...listProps
}: Props) {
  const { items, state } = pages;
  const hasFailed = state === 'failed';
  return (
    <VerticalItemList
      {...listProps}
      data={hasFailed ? (items ?? []) : items}
      ListFooterComponent={
        items || hasFailed ? (
          <ListStateView
            {...listStatePropsOf(pages)}
            emptyText={emptyText}
            endText={endText}
            failureText={failureText}
            footerStyle={footerStyle}
          />
        ) : undefined
      }
      onEndReached={pages.loadMore}
    />
  );
}
