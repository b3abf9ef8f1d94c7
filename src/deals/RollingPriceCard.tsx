import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { discountRateOf } from '../catalog/price/discountRateOf';
import { FormerPrice } from '../catalog/price/FormerPrice';
import type { PriceLabel } from '../catalog/price/priceLabel';
import type { LegacyItem } from '../net/records/LegacyItem';
import { RemotePicture } from '../platform/RemotePicture';
import { UserStore } from '../stores/UserStore';
import { percentSign } from '../text/percent';
import { wonUnit } from '../text/won';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { getSafeThumbnail } from '../ui/pictures/getSafeThumbnail';
import { ImageManager } from '../ui/pictures/ImageManager';
import { AnimatedNumber } from '../ui/text/AnimatedNumber';
import { BlackText } from '../ui/text/BlackText';
import { RedText } from '../ui/text/RedText';
import { TextAtom } from '../ui/text/TextAtom';

interface Props {
  item: LegacyItem;
  /** 0 if the price is unknown. */
  price: number;
  label: PriceLabel;
  onPress?: () => void;
  cover?: ReactNode;
  badge?: ReactNode;
}

const orange = '#C25700';

/** A product card whose digits roll when the price changes. */
export const RollingPriceCard = observer(function RollingPriceCard({
  item,
  price,
  label,
  onPress,
  cover,
  badge,
}: Props) {
  const { dealItemTitle, itemTitle, individualPurchasePrice = 0 } = item;
  const rate = discountRateOf(price, individualPurchasePrice);
  return (
    <Touchable onPress={onPress} style={styles.card} testID="product-card">
      <View style={styles.picture}>
        <RemotePicture
          style={StyleSheet.absoluteFill}
          uri={getSafeThumbnail(item, UserStore.isSafeSearchOff)}
        />
        {cover}
      </View>
      <View style={styles.words}>
        <BlackText
          fontSize={15}
          lineHeight={21}
          numberOfLines={2}
          text={dealItemTitle ?? itemTitle}
        />
        {badge}
        {price > 0 && (
          <View style={styles.figures}>
            <View style={styles.line}>
              {rate > 0 && (
                <>
                  <AnimatedNumber
                    animateToNumber={rate}
                    fontStyle={{ color: orange, fontSize: 14, fontWeight: 'bold', lineHeight: 18 }}
                  />
                  <TextAtom
                    color={orange}
                    fontWeight="bold"
                    lineHeight={18}
                    text={`${percentSign} `}
                  />
                </>
              )}
              <FormerPrice
                color={ColorPalette.gray60}
                formerPrice={individualPurchasePrice}
                lineHeight={18}
                price={price}
              />
            </View>
            <RedText fontSize={14} fontWeight="bold" text={label} />
            <View style={styles.line}>
              <AnimatedNumber
                animateToNumber={price}
                fontStyle={{
                  color: ColorPalette.priceRed,
                  fontSize: 24,
                  fontWeight: 'bold',
                  lineHeight: 30,
                }}
                includeComma
              />
              <RedText fontSize={18} fontWeight="bold" lineHeight={28} text={wonUnit} />
            </View>
          </View>
        )}
      </View>
      <ImageManager size={20} source="Next" />
    </Touchable>
  );
});

export function RollingPriceCardSkeleton() {
  const height = useZumivoWindowDimensions().width * 0.37;
  return (
    <View style={[styles.card, { height }]}>
      <View style={styles.picture} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    width: '95%',
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: '2.5%',
    gap: 12,
    marginBottom: 10,
    padding: 12,
    borderRadius: 8,
    backgroundColor: ColorPalette.white,
  },
  picture: {
    width: '32%',
    aspectRatio: 1,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: ColorPalette.ground,
  },
  words: { flex: 1, gap: 6 },
  figures: { alignItems: 'flex-end', gap: 2 },
  line: { flexDirection: 'row', alignItems: 'flex-end' },
});
