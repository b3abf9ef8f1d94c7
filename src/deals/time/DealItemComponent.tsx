import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { openDealItem } from '../../catalog/legacy/openLegacyItem';
import { discountRateOf } from '../../catalog/price/discountRateOf';
import { priceLabel } from '../../catalog/price/priceLabel';
import { SalePrice } from '../../catalog/price/SalePrice';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { RemotePicture } from '../../platform/RemotePicture';
import { UserStore } from '../../stores/UserStore';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { getSafeThumbnail } from '../../ui/pictures/getSafeThumbnail';
import { BlackText } from '../../ui/text/BlackText';
import { TextAtom } from '../../ui/text/TextAtom';
import { ExtraDiscountBadge } from './ExtraDiscountBadge';
import { TimeDealCountdown } from './TimeDealCountdown';

interface Props {
  item: LegacyItem;
  enteringComponent: string;
  isFrom: string;
  dealType?: string;
  remainingTimeDisplayed?: boolean;
  extraDiscountDisplayed?: boolean;
}

/** A part of the third card stays visible, to show that the row scrolls. */
export const useDealCardWidth = () => useZumivoWindowDimensions().width * 0.35;

export const DealItemComponent = observer(function DealItemComponent({
  item,
  enteringComponent,
  isFrom,
  dealType = 'timeDeal',
  remainingTimeDisplayed = true,
  extraDiscountDisplayed = false,
}: Props) {
  const navigation = useAppNavigation();
  const width = useDealCardWidth();
  const {
    itemTitle,
    minDealTeamPurchasePrice = 0,
    minDiscountAmount = 0,
    individualPurchasePrice,
  } = item;
  const rate = discountRateOf(minDealTeamPurchasePrice, individualPurchasePrice);
  return (
    <Touchable
      activeOpacity={1}
      onPress={() => openDealItem(navigation, item, { enteringComponent, isFrom, type: dealType })}
      style={[styles.card, { width, marginRight: width / 12 }]}
    >
      <RemotePicture
        style={[styles.picture, { height: width }]}
        uri={getSafeThumbnail(item, UserStore.isSafeSearchOff, 360)}
      />
      {remainingTimeDisplayed && <TimeDealCountdown endsAt={item.displayEndDate} />}
      {['brandDeal', 'newBrandDeal'].includes(dealType) && <BrandDealBadge />}
      <BlackText fontSize={15} lineHeight={20} numberOfLines={2} text={itemTitle} />
      <SalePrice
        label={priceLabel({ discountRate: rate })}
        amountProps={{ fontSize: 14 }}
        price={minDealTeamPurchasePrice}
      />
      {extraDiscountDisplayed && minDiscountAmount > 0 && (
        <ExtraDiscountBadge discount={minDiscountAmount} />
      )}
    </Touchable>
  );
});

export const BrandDealBadge = () => (
  <View style={styles.badge}>
    <TextAtom color={ColorPalette.gray60} fontSize={10} fontWeight="bold" text="브랜드딜" />
  </View>
);

export function DealItemSkeleton() {
  const width = useDealCardWidth();
  return (
    <View style={[styles.card, { width, marginRight: width / 12 }]}>
      <View style={[styles.picture, { height: width }]} />
      <View style={[styles.bar, { width: '80%' }]} />
      <View style={[styles.bar, { width: '50%' }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 6 },
  picture: {
    width: '100%',
    marginBottom: 6,
    borderWidth: 1.4,
    borderColor: '#F6F6F6',
    borderRadius: 12,
    backgroundColor: ColorPalette.ground,
  },
  badge: {
    alignSelf: 'flex-start',
    paddingVertical: 3,
    paddingHorizontal: 5,
    borderRadius: 5,
    backgroundColor: '#F2F2F2',
  },
  bar: { height: 16, backgroundColor: ColorPalette.ground },
});
