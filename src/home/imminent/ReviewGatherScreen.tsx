/*
 * Lists the reviews in `UserStore` that are rated above a threshold, under its own header or as a
 * tab. `load` asks the store for pages until one contains a review that can be shown, while
 * `getStoredItems` supplies the entries themselves, so both must apply the same `isPositiveReview`
 * check.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { ImpressionTrackedItemList } from '../../catalog/ImpressionTrackedItemList';
import type { GeneralFeed } from '../../net/records/Feed';
import { UserStore } from '../../stores/UserStore';
import { ColorPalette } from '../../ui/ColorPalette';
import { useRestList } from '../../ui/lists/useRestList';
import { useRefetchWhenStale } from '../../ui/loading/useRefetchWhenStale';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { DiscoverAllReviewComponent, type ReviewFeedItem } from './DiscoverAllReviewComponent';
import { ImminentSkeleton } from './ImminentComponent';

const isFrom = 'Imminent_ReviewGatherScreen';
const ratingThreshold = 3;
/**
 * The threshold itself is excluded: a rating of 3 is dropped and 4 is kept. A review without a
 * rating counts as 0 and is dropped.
 */
const isPositiveReview = ({ type, ratingScore = 0 }: GeneralFeed) =>
  type === 'review' && ratingScore > ratingThreshold;

const loadPage = (offset: number) => UserStore.loadUserGeneralReviewFeeds(offset);

/** A list of positive reviews. */
export const ReviewGatherScreen = observer(function ReviewGatherScreen({
  isTab = false,
}: {
  isTab?: boolean;
}) {
  useRefetchWhenStale(UserStore.refetchReviewFeeds);
  const list = useRestList({
    queryKey: ['reviewFeed'],
    getStoredItems: () =>
      UserStore.generalReviewFeeds.filter(isPositiveReview) as unknown as ReviewFeedItem[],
    // The value of `next` only tells a first load from a later one. Later offsets come from the
    // length of the unfiltered store, because hidden reviews count as loaded too.
    load: async (next) => {
      // A newly opened screen starts with the newest reviews.
      let feeds = await loadPage(next ? UserStore.generalReviewFeeds.length : 0);
      // Skips pages without a positive review. Otherwise, the list could stay empty and never request the next page.
      while (feeds?.length && !feeds.some(isPositiveReview))
        feeds = await loadPage(UserStore.generalReviewFeeds.length);
      // An empty page gives `next: 0`, while a missing result is handed on as it is.
      return feeds && { items: [], next: feeds.length };
    },
  });
  return (
    <View style={styles.screen}>
      {!isTab && <BasicHeader title="구매후기" />}
      <ImpressionTrackedItemList
        emptyText="아직 해당 내역이 없어요."
        isFrom={isFrom}
        list={list}
        placeholder={[0, 1, 2, 3].map((index) => <ImminentSkeleton key={index} />)}
        renderEntry={(review) => <DiscoverAllReviewComponent isFrom={isFrom} item={review} />}
      />
    </View>
  );
});

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: ColorPalette.paper } });
