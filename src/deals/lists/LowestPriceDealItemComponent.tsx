import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { HalfRowCard } from '../../catalog/legacy/HalfRowCard';
import { legacyCouponPrice } from '../../catalog/legacy/legacyCouponPrice';
import { openDealItem } from '../../catalog/legacy/openLegacyItem';
import { discountRateOf } from '../../catalog/price/discountRateOf';
import { FormerPrice } from '../../catalog/price/FormerPrice';
import { SalePrice } from '../../catalog/price/SalePrice';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { RemotePicture } from '../../platform/RemotePicture';
import { UserStore } from '../../stores/UserStore';
import { percentSign } from '../../text/percent';
import { won } from '../../text/won';
import { ColorPalette } from '../../ui/ColorPalette';
import { getSafeThumbnail } from '../../ui/pictures/getSafeThumbnail';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { TextAtom } from '../../ui/text/TextAtom';
import { WhiteText } from '../../ui/text/WhiteText';

interface ComparedItem extends LegacyItem {
  crawledItemTheLowest?: { price?: number };
  crawlingInfo?: { source?: string };
}

const competitors: Record<string, { name: string; color: string }> = {
  naver: { name: 'N사', color: '#1F7A00' },
  coupang: { name: 'C사', color: '#CE2410' },
};

interface Props {
  item: ComparedItem;
  index: number;
  isFrom: string;
  enteringComponent: string;
}

export const LowestPriceDealItemComponent = observer(function LowestPriceDealItemComponent({
  item,
  index,
  isFrom,
  enteringComponent,
}: Props) {
  const navigation = useAppNavigation();
  const { crawledItemTheLowest, crawlingInfo, itemTitle } = item;
  const competitorPrice = crawledItemTheLowest?.price ?? 0;
  // Some records contain the prices as strings.
  const price = Math.floor(Number(item.minDealTeamPurchasePrice));
  const individualPurchasePrice = Math.floor(Number(item.individualPurchasePrice));
  const rate = discountRateOf(legacyCouponPrice(item, price) ?? price, competitorPrice);
  const competitor = competitorPrice > 0 && competitors[crawlingInfo?.source ?? ''];
  const open = () =>
    openDealItem(navigation, item, { type: 'timeDeal', enteringComponent, isFrom });
  return (
    <HalfRowCard index={index} onPress={open} style={styles.card}>
      <View>
        <RemotePicture
          style={styles.picture}
          uri={getSafeThumbnail(item, UserStore.isSafeSearchOff)}
        />
        {rate > 0 && (
          <View style={styles.badge}>
            <ImageManager source="LowestPriceDealItemCardRectangle" style={styles.ribbon} />
            <WhiteText fontSize={15} fontWeight="bold" text={rate} />
            <WhiteText fontSize={10} text={percentSign} />
          </View>
        )}
      </View>
      {competitor && (
        <TextAtom
          color={competitor.color}
          fontSize={12}
          fontWeight="bold"
          text={`${competitor.name} 최저가 ${won(competitorPrice)}`}
        />
      )}
      <TextAtom color="#18191B" lineHeight={19} numberOfLines={2} text={itemTitle} />
      <View style={styles.line}>
        <FormerPrice color="#767676" formerPrice={individualPurchasePrice} price={price} />
        <SalePrice
          amountProps={{ color: ColorPalette.red, fontSize: 18 }}
          price={price}
          unitFontSize={16}
        />
      </View>
    </HalfRowCard>
  );
});

const styles = StyleSheet.create({
  card: { gap: 6 },
  picture: {
    width: '100%',
    aspectRatio: 1,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(0, 0, 0, 0.06)',
  },
  badge: {
    position: 'absolute',
    top: 0,
    left: 8,
    width: 35,
    height: 37.75,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  ribbon: { ...StyleSheet.absoluteFill, width: 35, height: 37.75 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 4 },
});
