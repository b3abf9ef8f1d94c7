/*
 * Renders a paged list of reviews between the header of the caller and a footer that reflects the
 * state of the list.
 */
import { observer } from 'mobx-react-lite';
import type { ReactElement } from 'react';
import type { ItemReview } from '../../net/records/ItemReview';
import { ListStateView } from '../../ui/lists/ListStateView';
import { NonRecyclingList } from '../../ui/lists/NonRecyclingList';
import { listStatePropsOf, type PagedList } from '../../ui/lists/PagedList';
import { excludeBlockedReviews } from '../excludeBlockedReviews';
import { ReviewListComponent } from '../ReviewListComponent';

interface Props {
  list: PagedList<ItemReview>;
  header: ReactElement;
  emptyText?: string;
  isFromSellerScreen?: boolean;
  enableReviewInteraction?: boolean;
}

/**
 * `observer` renders the list again when a MobX observable that was read while rendering changes.
 * The filter for blocked reviews runs inside this render for that reason, and it leaves
 * `list.items` itself unchanged. Before there are any items, the list is empty and the header and
 * footer still show.
 */
export const ReviewList = observer(function ReviewList({
  list,
  header,
  emptyText = '아직 구매후기가 없어요.',
  isFromSellerScreen,
  enableReviewInteraction,
}: Props) {
  return (
    <NonRecyclingList
      data={excludeBlockedReviews(list.items ?? [])}
      keyExtractor={({ _id }) => _id}
      ListFooterComponent={<ListStateView {...listStatePropsOf(list)} emptyText={emptyText} />}
      ListHeaderComponent={header}
      onEndReached={list.loadMore}
      onEndReachedThreshold={1}
      renderItem={({ item }) => (
        <ReviewListComponent
          enableReviewInteraction={enableReviewInteraction}
          isFromSellerScreen={isFromSellerScreen}
          review={item}
        />
      )}
    />
  );
});
