/*
 * Draws one product of the best deal ranking as a narrow card with picture, badges, title, price,
 * rating and order count. A press first passes through `checkNavigateInappropriate` and then opens
 * the item, using `isFrom` both as the entering component and as the source.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { ArrivalRibbon } from '../../catalog/cards/ArrivalRibbon';
import { RankBadge } from '../../catalog/cards/RankBadge';
import { checkNavigateInappropriate } from '../../catalog/checkNavigateInappropriate';
import { ItemInfoFormulator } from '../../catalog/legacy/ItemInfoFormulator';
import { ItemPriceText } from '../../catalog/legacy/ItemPriceText';
import { openLegacyItem } from '../../catalog/legacy/openLegacyItem';
import { RatingComponentVer2 } from '../../catalog/legacy/RatingComponentVer2';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { RemotePicture } from '../../platform/RemotePicture';
import { UserStore } from '../../stores/UserStore';
import { withCommas } from '../../text/withCommas';
import { Touchable } from '../../ui/buttons/Touchable';
import { getSafeThumbnail } from '../../ui/pictures/getSafeThumbnail';
import { BlackText } from '../../ui/text/BlackText';
import { GrayText } from '../../ui/text/GrayText';

interface Props {
  item: LegacyItem;
  /** Rank, starting at 0. */
  index: number;
  isFrom: string;
}

export const BestDealCell = observer(function BestDealCell({ item, index, isFrom }: Props) {
  const navigation = useAppNavigation();
  const open = () => {
    // The check receives `navigation` as well as the item, and the item opens only if it returns a
    // truthy value.
    if (checkNavigateInappropriate(navigation, item))
      openLegacyItem(navigation, { itemId: item._id, enteringComponent: isFrom, isFrom });
  };
  return (
    <Touchable onPress={open} style={styles.cell} testID="product-card">
      <View>
        <RemotePicture
          style={styles.picture}
          uri={getSafeThumbnail(item, UserStore.isSafeSearchOff)}
        />
        <ArrivalRibbon type={ItemInfoFormulator.getArrivalBadgeType(item)} />
        <RankBadge index={index} />
      </View>
      <BlackText lineHeight={19} numberOfLines={2} style={styles.title} text={item.itemTitle} />
      <ItemPriceText itemInfo={item} />
      <RatingComponentVer2 item={item} />
      <GrayText
        dark
        fontSize={10}
        numberOfLines={1}
        text={`${withCommas(item.totalOrderQuantity ?? 0)}명 구매`}
      />
    </Touchable>
  );
});

/**
 * Three cells take 94.5% of a row, so the remaining 5.5% must hold the two 8 point gaps that
 * `BestDealScreen` puts between them; this works from about 291 points of inner row width. The
 * title's minimum height equals two lines of 19, which keeps the prices in a row aligned when one
 * title is short.
 */
const styles = StyleSheet.create({
  cell: { width: '31.5%', gap: 4 },
  picture: { width: '100%', aspectRatio: 1, borderRadius: 4 },
  title: { minHeight: 38 },
});
