/*
 * Offers one fixed product beneath a lottery result, and renders nothing unless that product names
 * the current lottery. The product is loaded through React Query, then its `dependentItem` list is
 * checked against `currentLotteryId` during render. A press hands the loaded record to the product
 * page together with its id.
 */
import { useQuery } from '@tanstack/react-query';
import { StyleSheet, View } from 'react-native';
import { ItemPriceText } from '../../catalog/legacy/ItemPriceText';
import { openLegacyItem } from '../../catalog/legacy/openLegacyItem';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { BackendApis } from '../../net/BackendApis';
import { onlyRecords } from '../../net/onlyRecords';
import { RemotePicture } from '../../platform/RemotePicture';
import { RenderRating } from '../../reviews/RenderRating';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { resize } from '../../ui/pictures/resize';
import { BlackText } from '../../ui/text/BlackText';
import { GetRatingCount } from '../../ui/text/GetRatingCount';
import { GrayText } from '../../ui/text/GrayText';
import { Heading } from '../../ui/text/Heading';

const offeredId = '61e7bdd4eaf1527331371235';

/** A product for participants of certain lotteries. */
export function LotteryEndItemComponent({ currentLotteryId }: { currentLotteryId: string }) {
  const navigation = useAppNavigation();
  // The key holds no lottery id, because the request is the same for all lotteries. The dependence
  // on `currentLotteryId` must therefore stay outside `queryFn`, or the cached answer for one
  // lottery would be reused for another.
  const { data: item } = useQuery({
    queryKey: ['lotteryEndItem'],
    // A sold-out or absent product becomes null, since React Query treats undefined data as a
    // failed query.
    queryFn: async () =>
      onlyRecords(await BackendApis.getItemsInfo([offeredId]))?.find(({ soldOut }) => !soldOut) ??
      null,
  });
  const requiredDrawIds = item?.dependentItem;
  // While the query loads, `item` is undefined. A product without a `dependentItem` array is
  // hidden too, so a missing list means "for no lottery", not "for all".
  if (!item || !Array.isArray(requiredDrawIds) || !requiredDrawIds.includes(currentLotteryId))
    return null;
  const { getRating, getRatingCount } = GetRatingCount(item);
  return (
    <View style={styles.section}>
      <Heading text="추첨 참여 후 주어지는 초특가 기회!" />
      <Touchable
        onPress={() =>
          openLegacyItem(navigation, {
            itemId: item._id,
            itemInfo: item,
            isFrom: 'LotteryEndItem',
          })
        }
        style={styles.card}
      >
        <RemotePicture style={styles.picture} uri={resize(item.mainImageUris?.[0], 360)} />
        <BlackText fontSize={16} numberOfLines={1} text={item.itemTitle} />
        <ItemPriceText fontSize={20} itemInfo={item} numberOfLines={1} />
        <View style={styles.line}>
          <RenderRating rate={getRating} size={18} />
          <GrayText dark text={`(${getRatingCount})`} />
        </View>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12, padding: 16 },
  card: {
    gap: 6,
    padding: 12,
    borderWidth: 1,
    borderColor: ColorPalette.line,
    borderRadius: 12,
  },
  picture: { width: '100%', aspectRatio: 1.4, borderRadius: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
