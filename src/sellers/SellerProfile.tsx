/*
 * Draws the head of a seller's page: picture, name, rating and follow button, with a row of four
 * counts below. It holds no state and sends no requests. The parent passes the seller and the
 * following state, and gets presses back through `onFollow` and `onOpenReviews`. Missing
 * statistics are shown as zeros.
 */
import { StyleSheet, View } from 'react-native';
import type { SellerBasicInfo } from '../net/endpoints/sellers';
import { RenderRating } from '../reviews/RenderRating';
import { formatKoreanNumber } from '../text/formatKoreanNumber';
import { truncate } from '../text/truncate';
import { withCommas } from '../text/withCommas';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { Avatar } from '../ui/pictures/Avatar';
import { ImageManager } from '../ui/pictures/ImageManager';
import { pictureUrls } from '../ui/pictures/pictureUrls';
import { resize } from '../ui/pictures/resize';
import { BlackText } from '../ui/text/BlackText';
import { GetRatingCount } from '../ui/text/GetRatingCount';
import { TextAtom } from '../ui/text/TextAtom';

interface Props {
  seller: SellerBasicInfo;
  isFollowing: boolean;
  /**
   * True while a change of following is running. It disables the button, so presses can't overlap.
   */
  isChanging: boolean;
  onFollow: () => void;
  /**
   * Used by both the rating beside the name and the review count.
   */
  onOpenReviews: () => void;
}

export function SellerProfile({ seller, isFollowing, isChanging, onFollow, onOpenReviews }: Props) {
  // The cached count can fall below zero, as unfollowing a seller without a known count gives 0 -
  // 1 = -1. The follower card therefore shows at least 0.
  const { sellerDisplayName: name, sellerImageUri, sellerItemStats, followersNum = 0 } = seller;
  // The defaults cover both a seller without statistics and statistics that lack single fields.
  const { items = [], totalOrderQuantity = 0, totalRatingCount = 0 } = sellerItemStats ?? {};
  // Counts from the statistics of the seller, not from the loaded grid, so the number is complete
  // before further pages are loaded.
  const onSale = items.filter(
    ({ soldOut, characteristicItem }) => !soldOut && !characteristicItem?.isSecretItem,
  );
  // The picture is requested at 156, three times the displayed size of 52, to stay sharp on dense
  // screens. An empty picture address also falls back to the placeholder, because `||` is used.
  // The name is shortened by `truncate` and also kept to one line.
  return (
    <View style={styles.block}>
      <View style={styles.row}>
        <Avatar size={52} source={resize(sellerImageUri || pictureUrls.emptyProfile, 156)} />
        <View style={styles.names}>
          <BlackText fontSize={20} fontWeight="bold" numberOfLines={1} text={truncate(name, 9)} />
          <Touchable hitSlop={10} onPress={onOpenReviews} style={styles.rating}>
            <RenderRating rate={GetRatingCount(sellerItemStats).getRating} size={18} />
            <TextAtom color={ColorPalette.gray60} text={`(${withCommas(totalRatingCount)})`} />
          </Touchable>
        </View>
        <Touchable
          disabled={isChanging}
          onPress={onFollow}
          style={[styles.follow, isFollowing && styles.following]}
        >
          <TextAtom
            color={isFollowing ? ColorPalette.red : ColorPalette.white}
            fontWeight="bold"
            text={isFollowing ? '팔로우 중' : '팔로우'}
          />
        </Touchable>
      </View>
      <View style={styles.counts}>
        <SellerCountCard count={onSale.length} label="상품" />
        <SellerCountCard count={totalOrderQuantity} label="주문량" />
        <SellerCountCard count={Math.max(0, followersNum)} label="팔로워" />
        <SellerCountCard count={totalRatingCount} label="후기" onPress={onOpenReviews} />
      </View>
    </View>
  );
}

interface CountProps {
  count: number;
  label: string;
  /**
   * Without it the card shows no arrow, which marks the cards that lead somewhere.
   */
  onPress?: () => void;
}

/**
 * Shows one number above its label. The number goes through `formatKoreanNumber`, which shortens
 * large values, so small changes may not be visible in them.
 */
export const SellerCountCard = ({ count, label, onPress }: CountProps) => (
  <Touchable onPress={onPress} style={styles.count}>
    <BlackText fontSize={18} fontWeight="bold" text={formatKoreanNumber(count)} />
    <View style={styles.label}>
      <TextAtom color={ColorPalette.gray60} fontSize={14} text={label} />
      {onPress && <ImageManager size={16} source="ArrowRight" />}
    </View>
  </Touchable>
);

/**
 * `flex: 1` on `count` gives the four cards equal widths, and on `names` it leaves the follow
 * button its full width. `following` comes after `follow` in the style array, so it replaces only
 * the background color.
 */
const styles = StyleSheet.create({
  block: { gap: 16, padding: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  names: { flex: 1, gap: 4 },
  rating: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 4 },
  follow: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 18,
    borderRadius: 12,
    backgroundColor: ColorPalette.priceRed,
  },
  following: { backgroundColor: ColorPalette.blush },
  counts: { flexDirection: 'row', gap: 6 },
  count: {
    flex: 1,
    minHeight: 81,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: '#EEEFF3',
  },
  label: { flexDirection: 'row', alignItems: 'center' },
});
