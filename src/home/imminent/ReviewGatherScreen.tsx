import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { ImpressionTrackedItemList } from '../../catalog/ImpressionTrackedItemList';
import type { GeneralFeed } from '../../net/records/Feed';
import { UserStore } from '../../stores/UserStore';
import { BasicHeader } from '../../ui/BasicHeader';
import { ColorPalette } from '../../ui/ColorPalette';
import { useFeedPages } from '../../ui/lists/useFeedPages';
import { DiscoverAllReviewComponent, type ReviewFeedEntry } from './DiscoverAllReviewComponent';
import { ImminentPlaceholder } from './ImminentComponent';

const isFrom = 'Imminent_ReviewGatherScreen';
const goodFrom = 3;
const isGood = ({ type, ratingScore = 0 }: GeneralFeed) =>
  type === 'review' && ratingScore > goodFrom;

/** What buyers are happy with, whatever it is. */
export const ReviewGatherScreen = observer(function ReviewGatherScreen({
  isTab = false,
}: {
  isTab?: boolean;
}) {
  const isAtEnd = useRef(false);
  const pages = useFeedPages(async () => {
    // A page without a good one adds nothing to the list, whose end would never be reached again.
    while (!isAtEnd.current) {
      const found = await UserStore.loadUserGeneralReviewFeeds(UserStore.generalReviewFeeds.length);
      if (!found) return false;
      isAtEnd.current = found.length === 0;
      if (found.some(isGood)) break;
    }
    return true;
  });
  const reviews = UserStore.generalReviewFeeds.filter(isGood);
  return (
    <View style={styles.screen}>
      {!isTab && <BasicHeader title="구매후기" />}
      <ImpressionTrackedItemList
        {...pages}
        emptyText="아직 해당 내역이 없어요."
        entries={reviews as unknown as ReviewFeedEntry[]}
        isFrom={isFrom}
        placeholder={[0, 1, 2, 3].map((place) => <ImminentPlaceholder key={place} />)}
        renderEntry={(review) => <DiscoverAllReviewComponent isFrom={isFrom} item={review} />}
      />
    </View>
  );
});

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: ColorPalette.paper } });
