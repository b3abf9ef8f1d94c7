/*
 * Draws one brand deal product as a wide card, with the picture on the left and a badge, title,
 * order gauge and sale price on the right. `dealType` both selects the badge and travels with the
 * item when a press opens it through `openDealItem`. The notice about the price going back up
 * appears only if `savingOf` finds a positive saving between the deal price and the team price.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { openDealItem } from '../../catalog/legacy/openLegacyItem';
import { priceLabel } from '../../catalog/price/priceLabel';
import { SalePrice } from '../../catalog/price/SalePrice';
import { savingOf } from '../../catalog/price/savingOf';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { RemotePicture } from '../../platform/RemotePicture';
import { UserStore } from '../../stores/UserStore';
import { won } from '../../text/won';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { getSafeThumbnail } from '../../ui/pictures/getSafeThumbnail';
import { BlackText } from '../../ui/text/BlackText';
import { GrayText } from '../../ui/text/GrayText';
import { TextAtom } from '../../ui/text/TextAtom';
import { OrdersGauge } from '../OrdersGauge';

interface Props {
  item: LegacyItem;
  enteringComponent: string;
  isFrom: string;
  dealType?: string;
}

/**
 * A type without an entry here gets the general badge text, so a new deal type still shows a
 * label. Leaving out `dealType` is different: it then defaults to `newBrandDeal`.
 */
const badges: Record<string, string> = { newBrandDeal: '브랜드딜', timeDeal: '타임특가' };

export const BrandDealItemV2 = observer(function BrandDealItemV2({
  item,
  enteringComponent,
  isFrom,
  dealType = 'newBrandDeal',
}: Props) {
  const navigation = useAppNavigation();
  // These defaults replace only undefined, and they let the price components and `savingOf`
  // receive numbers when an item has no prices.
  const {
    itemTitle,
    minDealTeamPurchasePrice = 0,
    teamPurchasePrice = 0,
    totalOrderQuantity,
  } = item;
  // The gauge value rounds down: 100 orders give 33, 299 give 99, and 300 reach the maximum of
  // 100. A missing order count gives a value of 0, while `orders` is passed on as it is.
  return (
    <Touchable
      onPress={() => openDealItem(navigation, item, { enteringComponent, isFrom, type: dealType })}
      style={styles.card}
    >
      <RemotePicture
        style={styles.picture}
        uri={getSafeThumbnail(item, UserStore.isSafeSearchOff, 300)}
      />
      <View style={styles.words}>
        <TextAtom
          color={ColorPalette.priceRed}
          fontSize={11}
          fontWeight="600"
          style={styles.badge}
          text={badges[dealType] ?? '기획전'}
        />
        <BlackText fontSize={16} lineHeight={21} numberOfLines={2} text={itemTitle} />
        <OrdersGauge
          max={100}
          orders={totalOrderQuantity}
          unit="명"
          // Three orders fill 1% of `OrdersGauge`.
          value={Math.floor((totalOrderQuantity ?? 0) / 3)}
        />
        <SalePrice
          label={priceLabel({ dealLabel: '할인가' })}
          amountProps={{ color: ColorPalette.red }}
          price={minDealTeamPurchasePrice}
        />
        {savingOf(minDealTeamPurchasePrice, teamPurchasePrice) > 0 && (
          <GrayText
            dark
            fontSize={12}
            lineHeight={16}
            text={`곧 정상가 ${won(teamPurchasePrice)}으로 돌아갑니다`}
          />
        )}
      </View>
    </Touchable>
  );
});

/**
 * The picture has a fixed size and the text column takes the remaining width, so long titles wrap
 * inside the card and do not push it wider.
 */
const styles = StyleSheet.create({
  card: {
    flex: 1,
    flexDirection: 'row',
    gap: 12,
    padding: 12,
    borderRadius: 12,
    backgroundColor: ColorPalette.white,
  },
  picture: { width: 144, height: 144, borderRadius: 8 },
  words: { flex: 1, gap: 6 },
  badge: {
    alignSelf: 'flex-start',
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderRadius: 4,
    backgroundColor: ColorPalette.blush,
  },
});
