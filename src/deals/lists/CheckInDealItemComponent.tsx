/*
 * Shows one product of the check-in deal in a two-column grid, with its price falling in two
 * stages: first to the price without points, then to the price after points are spent. The stages
 * are derived from the item's deal price and discount, and a tap opens the product as a check-in
 * deal.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { HalfRowCard } from '../../catalog/legacy/HalfRowCard';
import { openDealItem } from '../../catalog/legacy/openLegacyItem';
import { RatingComponentVer2 } from '../../catalog/legacy/RatingComponentVer2';
import { discountRateOf } from '../../catalog/price/discountRateOf';
import { FormerPrice } from '../../catalog/price/FormerPrice';
import { priceLabel } from '../../catalog/price/priceLabel';
import { SalePrice } from '../../catalog/price/SalePrice';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { RemotePicture } from '../../platform/RemotePicture';
import { pointsForDiscount } from '../../stores/order/calculateCartItemPrice';
import { UserStore } from '../../stores/UserStore';
import { withCommas } from '../../text/withCommas';
import { won, wonWithoutCommas } from '../../text/won';
import { ColorPalette } from '../../ui/ColorPalette';
import { getSafeThumbnail } from '../../ui/pictures/getSafeThumbnail';
import { BlackText } from '../../ui/text/BlackText';
import { TextAtom } from '../../ui/text/TextAtom';

/**
 * A discount of 0 means that the amount is unknown here, so question marks take the place of both
 * numbers.
 */
const pointText = (discount: number) =>
  discount
    ? `${withCommas(pointsForDiscount(discount))}포인트로 ${won(discount)} 할인!`
    : `??? 포인트로 ${wonWithoutCommas('???')} 할인!`;

interface Props {
  item: LegacyItem;
  index: number;
  isFrom: string;
}

export const CheckInDealItemComponent = observer(function CheckInDealItemComponent({
  item,
  index,
  isFrom,
}: Props) {
  const navigation = useAppNavigation();
  // The defaults replace only undefined fields; a null would pass through to the calculations
  // below.
  const {
    itemTitle,
    individualPurchasePrice = 0,
    teamPurchasePrice = 0,
    minDealTeamPurchasePrice: price = 0,
    minDiscountAmount = 0,
  } = item;
  // The deal price already has the points discount taken off, so adding it back gives the price
  // without points: 8,000 + 2,000 = 10,000. If the price is 0, the result stays 0, because the
  // discount alone would look like a price.
  const priceWithoutPoints = price && price + minDiscountAmount;
  // Measures the whole reduction, from the individual price down to the price with points. The
  // second `FormerPrice` gets a different rate, which compares the team price with the individual
  // price.
  const rate = discountRateOf(price, individualPurchasePrice);
  const open = () =>
    openDealItem(navigation, item, {
      type: 'checkInDeal',
      isCheckInDealItem: true,
      enteringComponent: 'CheckInDeal',
      isFrom,
    });
  // The two `FormerPrice` rows form a chain in which the first row's price is the second row's
  // former price, for example 20,000 to 10,000 and then 10,000 to 8,000.
  return (
    <HalfRowCard index={index} onPress={open} style={styles.card}>
      <RemotePicture
        style={styles.picture}
        uri={getSafeThumbnail(item, UserStore.isSafeSearchOff)}
      />
      <BlackText lineHeight={19} numberOfLines={2} style={styles.title} text={itemTitle} />
      <FormerPrice formerPrice={individualPurchasePrice} price={priceWithoutPoints} />
      <FormerPrice
        fontWeight="bold"
        formerPrice={priceWithoutPoints}
        price={price}
        rate={discountRateOf(teamPurchasePrice, individualPurchasePrice)}
      />
      <SalePrice
        label={priceLabel({ discountRate: rate })}
        amountProps={{ color: ColorPalette.red }}
        price={price}
      />
      <View style={styles.points}>
        <TextAtom
          color="#C9252E"
          fontSize={12}
          fontWeight="bold"
          text={pointText(minDiscountAmount)}
        />
      </View>
      <RatingComponentVer2 item={item} />
    </HalfRowCard>
  );
});

/**
 * The title's `minHeight` is two lines of 19, so that a short title doesn't shift the prices out
 * of line with the neighboring card.
 */
const styles = StyleSheet.create({
  card: { gap: 4 },
  picture: { width: '100%', aspectRatio: 1, borderRadius: 8 },
  title: { minHeight: 38, marginTop: 4 },
  points: {
    alignSelf: 'flex-start',
    paddingHorizontal: 6,
    paddingVertical: 4,
    borderRadius: 4,
    backgroundColor: ColorPalette.palePink,
  },
});
