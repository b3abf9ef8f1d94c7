/*
 * Shows a product's price with its discount rate, and a skeleton for the time before it is known.
 * The fragment reads two variant groups: the price comes from the deal's group if possible, and
 * the rate compares it with the individual price of the original group. The font table is exported
 * because the card's title uses it too, which keeps title and amount in step.
 */
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { discountRateOf } from '../../catalog/price/discountRateOf';
import { priceLabel } from '../../catalog/price/priceLabel';
import { SalePrice } from '../../catalog/price/SalePrice';
import { Skeleton } from '../../ui/lists/Skeleton';
import type { ProductCardSalePriceWithDiscountPercent_Product$key } from './__generated__/ProductCardSalePriceWithDiscountPercent_Product.graphql';

export type DealCardSize = 'small' | 'medium';

/**
 * Each line height is 1.4 times its font size: 14 × 1.4 = 19.6 and 18 × 1.4 = 25.2.
 */
export const dealCardFont = {
  small: { fontSize: 14, lineHeight: 19.6, style: { letterSpacing: -0.2 } },
  medium: { fontSize: 18, lineHeight: 25.2, style: { letterSpacing: -0.2 } },
};

interface Props {
  productRef: ProductCardSalePriceWithDiscountPercent_Product$key;
  size: DealCardSize;
}

export function ProductCardSalePriceWithDiscountPercent({ productRef, size }: Props) {
  const {
    variantGroups: { dealVariantGroup, originalVariantGroup },
  } = useFragment(
    graphql`
      fragment ProductCardSalePriceWithDiscountPercent_Product on Product
      @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
        variantGroups(dealType: $dealType, useFallback: $useFallback) {
          originalVariantGroup {
            minTeamPurchasePrice
            minIndividualPurchasePrice
          }
          dealVariantGroup {
            minTeamPurchasePrice
          }
        }
      }
    `,
    productRef,
  );
  // Without a deal price, the original team price is used, then 0. For a deal price of 7,000, an
  // original team price of 9,000 and an individual price of 10,000, the price is 7,000 and the
  // rate is worked out from 7,000 and 10,000; the 9,000 plays no part.
  const price =
    dealVariantGroup?.minTeamPurchasePrice ?? originalVariantGroup.minTeamPurchasePrice ?? 0;
  const rate = discountRateOf(price, originalVariantGroup.minIndividualPurchasePrice ?? 0);
  return (
    <SalePrice
      label={priceLabel({ discountRate: rate })}
      amountProps={dealCardFont[size]}
      price={price}
    />
  );
}

/**
 * The heights are the line heights of `dealCardFont` rounded, 19.6 to 20 and 25.2 to 25, so the
 * card hardly moves when the price replaces the bars. Change them together.
 */
export const ProductCardSalePriceWithDiscountPercentSkeleton = ({ size }: Pick<Props, 'size'>) => (
  <View style={styles.price}>
    <Skeleton height={size === 'small' ? 20 : 25} width={size === 'small' ? 32 : 40} />
    <Skeleton height={size === 'small' ? 20 : 25} width={size === 'small' ? 48 : 62} />
  </View>
);

const styles = StyleSheet.create({
  price: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', columnGap: 4 },
});
