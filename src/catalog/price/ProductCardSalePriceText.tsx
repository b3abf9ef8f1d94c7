/*
 * Shows a product's minimum team purchase price, or the price with a coupon where one applies. The
 * fragment's data goes through `useMinVariantGroupPrice` to `useProductPrice`, and `SalePrice`
 * draws the result. The component is a MobX observer, so it renders again when observable data
 * that it read while rendering changes.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { ColorPalette } from '../../ui/ColorPalette';
import type { ProductCardSalePriceText_Product$key } from './__generated__/ProductCardSalePriceText_Product.graphql';
import { priceLabel } from './priceLabel';
import { SalePrice } from './SalePrice';
import { useMinVariantGroupPrice } from './useMinVariantGroupPrice';
import { useProductPrice } from './useProductPrice';

interface Props {
  productRef: ProductCardSalePriceText_Product$key;
  style?: StyleProp<ViewStyle>;
  couponTextStyle?: StyleProp<TextStyle>;
  priceTextStyle?: StyleProp<TextStyle>;
}

/** The price of a GraphQL product with the user's best coupon. */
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
    // Missing minimum prices become 0, the value for an unknown price. If the price to show is 0,
    // `SalePrice` renders nothing.
    const { couponApplied, couponAppliedPrice, teamPurchasePrice } = useProductPrice({
      individualPurchasePrice: minIndividualPurchasePrice ?? 0,
      teamPurchasePrice: minTeamPurchasePrice ?? 0,
      itemId: _id,
      sellerId: seller?._id ?? '',
    });
    // `priceLabel` gets no discount rate here, so a price without a coupon has no percentage
    // before it.
    return (
      <SalePrice
        label={priceLabel({ couponApplied })}
        labelProps={toTextProps({ fontSize: 12 }, couponTextStyle)}
        amountProps={toTextProps({ fontSize: 16 }, priceTextStyle)}
        price={couponAppliedPrice ?? teamPurchasePrice}
        style={[styles.line, style]}
      />
    );
  },
);

/** `TextAtom` accepts size, color and weight only as props, not in `style`. */
function toTextProps(defaults: TextStyle, overrides: StyleProp<TextStyle>) {
  // Later spreads win: the caller's style beats `defaults`, which beat the shared color, weight
  // and line height. With a `couponTextStyle` of `{ fontSize: 14 }`, the label has size 14 instead
  // of 12, but stays bold and red.
  const { fontSize, lineHeight, color, fontWeight, ...style } = {
    color: ColorPalette.priceRed,
    fontWeight: 'bold' as const,
    lineHeight: 22.4,
    ...defaults,
    ...StyleSheet.flatten(overrides),
  };
  return { fontSize, lineHeight, color, fontWeight, style };
}

const styles = StyleSheet.create({ line: { alignItems: 'flex-end', columnGap: 3 } });
