/*
 * Shows one cashback product as a card in a two-column list: picture with the cashback band on
 * top, title, price and rating. A tap first passes through checkNavigateInappropriate and then
 * opens the product through openLegacyItem, with parameters that mark it as a cashback purchase.
 * The card keeps no state; all it shows is derived from the item on each render.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { checkNavigateInappropriate } from '../catalog/checkNavigateInappropriate';
import { HalfRowCard } from '../catalog/legacy/HalfRowCard';
import { ItemPriceText } from '../catalog/legacy/ItemPriceText';
import { openLegacyItem } from '../catalog/legacy/openLegacyItem';
import { useAppNavigation } from '../navigation/useAppNavigation';
import type { LegacyItem } from '../net/records/LegacyItem';
import { RemotePicture } from '../platform/RemotePicture';
import { withCommas } from '../text/withCommas';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/pictures/ImageManager';
import { resize } from '../ui/pictures/resize';
import { BlackText } from '../ui/text/BlackText';
import { GetRatingCount } from '../ui/text/GetRatingCount';
import { ratingText } from '../ui/text/ratingText';
import { TextAtom } from '../ui/text/TextAtom';
import { CashbackBand } from './CashbackBand';

interface Props {
  item: LegacyItem;
  index: number;
  /**
   * Not shown; it is only handed on to the opened product.
   */
  isFrom: string;
}

/**
 * memo compares props by reference, so an item changed in place would not redraw its card. Pass a
 * new object instead.
 */
export const CashbackDealItemComponent = memo(function CashbackDealItemComponent({
  item,
  index,
  isFrom,
}: Props) {
  const navigation = useAppNavigation();
  const { getRating, getRatingCount } = GetRatingCount(item);
  const open = () => {
    // A falsy result ends the tap here, before any product is opened.
    if (!checkNavigateInappropriate(navigation, item)) return;
    openLegacyItem(navigation, {
      itemId: item.itemId ?? item._id,
      itemInfo: { ...(item.itemInfo as object | undefined) },
      enteringComponent: 'CashbackItemScreen',
      cashbackItem: true,
      type: 'cashbackDeal',
      isFrom,
      dealProductId: item.dealProductId,
    });
  };
  return (
    <HalfRowCard index={index} onPress={open} style={styles.card}>
      <View style={styles.picture}>
        <RemotePicture style={StyleSheet.absoluteFill} uri={resize(item.mainImageUris?.[0], 360)} />
        <CashbackBand points={item.minDiscountAmount ?? 0} />
      </View>
      <BlackText
        fontSize={15}
        lineHeight={20}
        numberOfLines={2}
        style={styles.title}
        text={item.itemTitle}
      />
      <ItemPriceText fontSize={18} itemInfo={item} />
      <View style={styles.rating}>
        <ImageManager size={14} source="StarFull" />
        <BlackText fontSize={12} fontWeight="bold" text={ratingText(getRating)} />
        <TextAtom
          color={ColorPalette.gray60}
          fontSize={12}
          text={`(${withCommas(getRatingCount)})`}
        />
      </View>
    </HalfRowCard>
  );
});

/**
 * The picture clips its children, which gives the square image and the band the same rounded
 * corners. The title reserves 40, two lines of 20, so the price below a one-line title starts at
 * the same height as below a two-line one.
 */
const styles = StyleSheet.create({
  card: { gap: 6 },
  picture: { width: '100%', aspectRatio: 1, borderRadius: 8, overflow: 'hidden' },
  title: { minHeight: 40 },
  rating: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
