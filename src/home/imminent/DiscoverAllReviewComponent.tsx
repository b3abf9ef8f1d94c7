import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { openLegacyItem } from '../../catalog/legacy/openLegacyItem';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { RemotePicture } from '../../platform/RemotePicture';
import { PhotoStrip } from '../../reviews/PhotoStrip';
import { RenderRating } from '../../reviews/RenderRating';
import { serverNow } from '../../stores/serverClock';
import { TimeDiffText } from '../../text/TimeDiffText';
import { withPrivacyText } from '../../text/withPrivacyText';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { ProfileImageWithName } from '../../ui/pictures/ProfileImageWithName';
import { resize } from '../../ui/pictures/resize';
import { BlackText } from '../../ui/text/BlackText';
import { GrayText } from '../../ui/text/GrayText';
import { RedText } from '../../ui/text/RedText';
import { type FeedItemInfo, FeedProductSummary } from './FeedProductSummary';

export interface ReviewFeedItem {
  _id: string;
  type: string;
  ratingScore: number;
  userName?: string;
  userImageUri?: string;
  createdAt: string;
  nthPurchase?: number;
  reviewImageUri?: string[];
  text?: string;
  itemInfo: FeedItemInfo;
}

export const DiscoverAllReviewComponent = observer(function DiscoverAllReviewComponent({
  item,
  isFrom,
}: {
  item: ReviewFeedItem;
  isFrom: string;
}) {
  const navigation = useAppNavigation();
  const { itemInfo, userName = '', nthPurchase = 1, reviewImageUri = [] } = item;
  const { _id, itemTitle, itemImageUri } = itemInfo;
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <ProfileImageWithName
          small
          userImageUri={item.userImageUri}
          userName={withPrivacyText(userName)}
        />
        <GrayText dark text={TimeDiffText(item.createdAt, serverNow())} />
        <View style={styles.rest} />
        {nthPurchase > 1 && <RedText fontWeight="bold" text={`${nthPurchase}번 재구매`} />}
      </View>
      <Touchable
        onPress={() =>
          openLegacyItem(navigation, {
            itemId: _id,
            itemInfo: { _id, itemTitle, mainImageUris: [itemImageUri] },
            enteringComponent: 'Imminent_ReviewGatherScreen',
            isFrom,
          })
        }
        style={styles.product}
      >
        <RemotePicture style={styles.picture} uri={resize(itemImageUri, 360)} />
        <View style={styles.rest}>
          <FeedProductSummary
            item={itemInfo}
            minShownBuyers={100}
            priceSize={16.5}
            titleLines={1}
            titleSize={13}
          />
        </View>
      </Touchable>
      <RenderRating rate={item.ratingScore} size={20} />
      {reviewImageUri.length > 0 && <PhotoStrip photos={reviewImageUri} size={110} />}
      <BlackText fontSize={15} lineHeight={21} numberOfLines={2} text={item.text} />
    </View>
  );
});

const styles = StyleSheet.create({
  card: { gap: 12, padding: 16, backgroundColor: ColorPalette.white },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  rest: { flex: 1 },
  product: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 100,
    paddingRight: 12,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: '#FAFAFA',
  },
  picture: { width: 100, height: 100 },
});
