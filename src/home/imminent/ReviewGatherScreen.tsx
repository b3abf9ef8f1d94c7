import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { ImpressionTrackedItemList } from '../../catalog/ImpressionTrackedItemList';
import { UserStore } from '../../stores/UserStore';
import { useFeedPages } from '../../ui/lists/useFeedPages';
import { DiscoverAllReviewComponent, type ReviewFeedEntry } from './DiscoverAllReviewComponent';
import { ImminentPlaceholder } from './ImminentComponent';

const isFrom = 'Imminent_ReviewGatherScreen';
const goodFrom = 3;

async function loadMore() {
  const before = UserStore.generalReviewFeeds.length;
  await UserStore.loadUserGeneralTotalFeeds();
  return UserStore.generalReviewFeeds.length > before || before > 0;
}

/** What buyers are happy with, whatever it is. */
export const ReviewGatherScreen = observer(function ReviewGatherScreen() {
  const pages = useFeedPages(loadMore);
  const reviews = UserStore.generalTotalFeeds.filter(
    ({ type, ratingScore = 0 }) => type === 'review' && ratingScore > goodFrom,
  );
  return (
    <View style={styles.screen}>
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

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: '#F8F8F8' } });
