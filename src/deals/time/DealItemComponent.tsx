import { StyleSheet, View } from 'react-native';
import { openDealItem } from '../../catalog/legacy/openLegacyItem';
import { wholeRate } from '../../catalog/price/wholeRate';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { StoredPicture } from '../../platform/StoredPicture';
import { UserStore } from '../../stores/UserStore';
import { won } from '../../text/won';
import { BlackText } from '../../ui/BlackText';
import { ColorPalette } from '../../ui/ColorPalette';
import { getSafeThumbnail } from '../../ui/getSafeThumbnail';
import { RedText } from '../../ui/RedText';
import { TextAtom } from '../../ui/TextAtom';
import { Touchable } from '../../ui/Touchable';
import { TimeDealCountdown } from './TimeDealCountdown';

interface Props {
  item: LegacyItem;
  enteringComponent: string;
  isFrom: string;
  dealType?: string;
  /** Says how long the deal lasts. */
  remainingTimeDisplayed?: boolean;
}

export const dealCardWidth = 132;

/** A product of a deal in a row. */
export function DealItemComponent({
  item,
  enteringComponent,
  isFrom,
  dealType = 'timeDeal',
  remainingTimeDisplayed = true,
}: Props) {
  const navigation = useAppNavigation();
  const { itemTitle, minDealTeamPurchasePrice = 0, individualPurchasePrice } = item;
  const rate = wholeRate(minDealTeamPurchasePrice, individualPurchasePrice);
  return (
    <Touchable
      activeOpacity={1}
      onPress={() => openDealItem(navigation, item, { enteringComponent, isFrom, type: dealType })}
      style={styles.card}
    >
      <StoredPicture
        style={styles.picture}
        uri={getSafeThumbnail(item, UserStore.isSafeSearchOff, 360)}
      />
      {remainingTimeDisplayed && <TimeDealCountdown endsAt={item.displayEndDate} />}
      {['brandDeal', 'newBrandDeal'].includes(dealType) && <BrandDealBadge />}
      <BlackText fontSize={15} lineHeight={20} numberOfLines={2} text={itemTitle} />
      <View style={styles.price}>
        {rate > 0 && <RedText fontWeight="bold" text={`${rate}%`} />}
        <BlackText fontWeight="bold" text={won(minDealTeamPurchasePrice)} />
      </View>
    </Touchable>
  );
}

export const BrandDealBadge = () => (
  <View style={styles.badge}>
    <TextAtom color={ColorPalette.gray60} fontSize={10} fontWeight="bold" text="브랜드딜" />
  </View>
);

export const DealItemPlaceholder = () => (
  <View style={styles.card}>
    <View style={styles.picture} />
    <View style={[styles.bar, { width: '80%' }]} />
    <View style={[styles.bar, { width: '50%' }]} />
  </View>
);

const styles = StyleSheet.create({
  card: { width: dealCardWidth, gap: 6, marginRight: 12 },
  picture: {
    width: dealCardWidth,
    height: dealCardWidth,
    marginBottom: 4,
    borderRadius: 12,
    backgroundColor: ColorPalette.ground,
  },
  price: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 4 },
  badge: {
    alignSelf: 'flex-start',
    paddingVertical: 3,
    paddingHorizontal: 5,
    borderRadius: 5,
    backgroundColor: '#F2F2F2',
  },
  bar: { height: 16, backgroundColor: ColorPalette.ground },
});
