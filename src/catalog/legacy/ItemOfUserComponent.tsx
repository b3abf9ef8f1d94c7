import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { RemotePicture } from '../../platform/RemotePicture';
import { UserStore } from '../../stores/UserStore';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { EmptyItemComponent } from '../../ui/lists/EmptyItemComponent';
import { getSafeThumbnail } from '../../ui/pictures/getSafeThumbnail';
import { BlackText } from '../../ui/text/BlackText';
import { ArrivalRibbon } from '../cards/ArrivalRibbon';
import { RankBadge } from '../cards/RankBadge';
import { checkNavigateInappropriate } from '../checkNavigateInappropriate';
import { BuyerCount } from './BuyerCount';
import { ItemInfoFormulator } from './ItemInfoFormulator';
import { ItemPriceText } from './ItemPriceText';
import { openLegacyItem } from './openLegacyItem';
import { RatingComponentVer2 } from './RatingComponentVer2';

interface Props {
  item?: LegacyItem;
  /** With "SmallCategoryBest", the card shows the product's rank. */
  type?: string;
  index?: number;
  isFrom?: string;
  /** Shows a placeholder. */
  empty?: boolean;
}

/** The card of a product from a REST endpoint, for lists with one column. */
export const ItemOfUserComponent = observer(function ItemOfUserComponent({
  item,
  type,
  index = 0,
  isFrom,
  empty = false,
}: Props) {
  const navigation = useAppNavigation();
  if (empty || !item) return <EmptyItemComponent type="oneColumn" />;
  const { _id, itemTitle, mainImageUris } = item;
  const isRanked = type === 'SmallCategoryBest';
  const open = () => {
    if (!checkNavigateInappropriate(navigation, item)) return;
    openLegacyItem(navigation, {
      itemId: _id,
      itemInfo: { _id, itemTitle, mainImageUris },
      enteringComponent: isRanked ? 'CategoryBestScreen' : 'ItemOfUserScreen',
      isFrom,
    });
  };
  return (
    <Touchable onPress={open} style={styles.row} testID="product-card">
      <View>
        <RemotePicture
          style={styles.picture}
          uri={getSafeThumbnail(item, UserStore.isSafeSearchOff)}
        />
        <ArrivalRibbon type={ItemInfoFormulator.getArrivalBadgeType(item)} />
        {isRanked && <RankBadge index={index} />}
      </View>
      <View style={styles.words}>
        <BlackText
          color="#18191B"
          fontSize={15}
          lineHeight={21}
          numberOfLines={2}
          text={itemTitle}
        />
        <ItemPriceText itemInfo={item} priceTextV2 />
        <RatingComponentVer2 item={item} />
        <BuyerCount item={item} minShownBuyers={100} />
      </View>
    </Touchable>
  );
});

const styles = StyleSheet.create({
  row: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    minHeight: 150,
    paddingHorizontal: 16,
    backgroundColor: ColorPalette.white,
  },
  picture: {
    width: 128,
    height: 128,
    borderRadius: 12,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: 'rgba(0, 0, 0, 0.06)',
  },
  words: { flex: 1, gap: 5 },
});
