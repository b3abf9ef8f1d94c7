import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/text/TextAtom';
import { discountRateOf } from '../price/discountRateOf';
import { FormerPrice } from '../price/FormerPrice';
import {
  discountRateText,
  getTreasureHuntEnteringComponent,
  priceLabel,
} from '../price/priceLabel';
import { SalePrice } from '../price/SalePrice';
import { type CouponItem, legacyCouponPrice } from './legacyCouponPrice';

interface Props {
  itemInfo: CouponItem &
    Pick<
      LegacyItem,
      'teamPurchasePrice' | 'individualPurchasePrice' | 'discountRate' | 'characteristicItem'
    >;
  fontSize?: number;
  /** Shows the prices on one line, without the discount rate. */
  horizontal?: boolean;
  numberOfLines?: 1 | 2;
  /** Uses the style of product cards. The other style options are ignored. */
  priceTextV2?: boolean;
}

/** Shows the price with the user's coupon, and the crossed-out price of an individual purchase. */
export const ItemPriceText = observer(function ItemPriceText({
  itemInfo,
  fontSize = 16,
  horizontal = false,
  numberOfLines = 2,
  priceTextV2 = false,
}: Props) {
  const {
    teamPurchasePrice = 0,
    individualPurchasePrice = 0,
    discountRate,
    isEventDeal,
  } = itemInfo;
  const couponPrice = legacyCouponPrice(itemInfo, teamPurchasePrice);
  const price = Math.floor(couponPrice ?? teamPurchasePrice);
  const rate = discountRateOf(price, individualPurchasePrice);
  const couponApplied = couponPrice !== null;
  if (priceTextV2) {
    return (
      <SalePrice
        formerPrice={individualPurchasePrice}
        label={priceLabel(
          { couponApplied, discountRate: rate },
          getTreasureHuntEnteringComponent(itemInfo),
        )}
        amountProps={{ color: '#18191B' }}
        price={price}
      />
    );
  }
  const formerPriceText = (
    <FormerPrice fontSize={fontSize - 4} formerPrice={individualPurchasePrice} price={price} />
  );
  const salePriceText = (
    <SalePrice
      label={priceLabel({ couponApplied })}
      labelProps={{ fontSize: fontSize - 4 }}
      amountProps={{ color: ColorPalette.red, fontSize }}
      price={price}
      style={{ alignItems: 'baseline' }}
      unitFontSize={fontSize - 2}
    />
  );
  if (horizontal) {
    return (
      <View style={styles.line}>
        {salePriceText}
        {!isEventDeal && formerPriceText}
      </View>
    );
  }
  if (isEventDeal && !discountRate) return salePriceText;
  const discountText = Boolean(discountRate) && rate > 0 && (
    <TextAtom color="#4B4B4B" fontSize={fontSize} fontWeight="bold" text={discountRateText(rate)} />
  );
  if (numberOfLines === 1) {
    return (
      <View style={styles.line}>
        {discountText}
        {salePriceText}
        {formerPriceText}
      </View>
    );
  }
  return (
    <View>
      <View style={styles.line}>
        {discountText}
        {formerPriceText}
      </View>
      {salePriceText}
    </View>
  );
});

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 4 },
});
