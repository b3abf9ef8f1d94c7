import { observer } from 'mobx-react-lite';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { won } from '../../text/won';
import { ColorPalette } from '../../ui/ColorPalette';
import type { ProductCardSalePriceText_Product$key } from './__generated__/ProductCardSalePriceText_Product.graphql';
import { useMinVariantGroupPrice } from './useMinVariantGroupPrice';
import { useProductPrice } from './useProductPrice';

interface Props {
  productRef: ProductCardSalePriceText_Product$key;
  style?: StyleProp<ViewStyle>;
  couponTextStyle?: StyleProp<TextStyle>;
  priceTextStyle?: StyleProp<TextStyle>;
}

/** The price that this buyer would pay, in red. */
export const ProductCardSalePriceText = observer(
  ({ productRef, style, couponTextStyle, priceTextStyle }: Props) => {
    const { _id, seller, variantGroups } = useFragment(
      graphql`
        fragment ProductCardSalePriceText_Product on Product
        @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
          _id
          seller {
            _id
          }
          variantGroups(dealType: $dealType, useFallback: $useFallback) {
            ...useMinVariantGroupPrice_VariantGroups
          }
        }
      `,
      productRef,
    );
    const { minIndividualPurchasePrice, minTeamPurchasePrice } =
      useMinVariantGroupPrice(variantGroups);
    const { couponAppliedPrice, teamPurchasePrice } = useProductPrice({
      individualPurchasePrice: minIndividualPurchasePrice ?? 0,
      teamPurchasePrice: minTeamPurchasePrice ?? 0,
      itemId: _id,
      sellerId: seller?._id ?? '',
    });
    return (
      <View style={[styles.row, style]}>
        {couponAppliedPrice !== null && (
          <Text allowFontScaling={false} style={[styles.text, styles.coupon, couponTextStyle]}>
            쿠폰가
          </Text>
        )}
        <Text allowFontScaling={false} style={[styles.text, styles.price, priceTextStyle]}>
          {won(couponAppliedPrice ?? teamPurchasePrice)}
        </Text>
      </View>
    );
  },
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 3 },
  text: {
    color: ColorPalette.priceRed,
    fontWeight: 'bold',
    lineHeight: 22.4,
    includeFontPadding: false,
  },
  coupon: { fontSize: 12 },
  price: { fontSize: 16 },
});
