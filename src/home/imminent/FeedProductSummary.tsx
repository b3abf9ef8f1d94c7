import { StyleSheet, View } from 'react-native';
import { BuyerCount } from '../../catalog/legacy/BuyerCount';
import { ItemPriceText } from '../../catalog/legacy/ItemPriceText';
import { withCommas } from '../../text/withCommas';
import { ZeroReviewComponent } from '../../ui/lists/ZeroReviewComponent';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { BlackText } from '../../ui/text/BlackText';
import { GetRatingCount } from '../../ui/text/GetRatingCount';
import { GrayText } from '../../ui/text/GrayText';
import { ratingText } from '../../ui/text/ratingText';

export interface FeedItemInfo {
  _id: string;
  itemId?: string;
  itemTitle?: string;
  itemImageUri?: string;
  teamPurchasePrice?: number;
  individualPurchasePrice?: number;
  isEventDeal?: boolean;
  totalOrderQuantity?: number;
  totalRatingScore?: number;
  totalRatingCount?: number;
  sellerInfo?: { sellerId?: string };
}

interface Props {
  item: FeedItemInfo;
  /** The number of buyers is shown only if it is higher than this. */
  minShownBuyers: number;
  titleSize?: number;
  titleLines?: number;
  priceSize?: number;
}

export function FeedProductSummary({
  item,
  minShownBuyers,
  titleSize = 15,
  titleLines = 2,
  priceSize,
}: Props) {
  const { getRating, getRatingCount } = GetRatingCount(item);
  return (
    <View style={styles.words}>
      <BlackText
        fontSize={titleSize}
        lineHeight={titleSize * 1.35}
        numberOfLines={titleLines}
        text={item.itemTitle}
      />
      <ItemPriceText fontSize={priceSize} horizontal itemInfo={item} />
      {getRatingCount ? (
        <View style={styles.line}>
          <ImageManager size={14} source="StarFull" />
          <GrayText dark fontSize={12} fontWeight="bold" text={ratingText(getRating)} />
          <GrayText dark fontSize={12} text={`(${withCommas(getRatingCount)})`} />
        </View>
      ) : (
        <ZeroReviewComponent style={{}} />
      )}
      <BuyerCount item={item} minShownBuyers={minShownBuyers} />
    </View>
  );
}

const styles = StyleSheet.create({
  words: { gap: 5 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 4 },
});
