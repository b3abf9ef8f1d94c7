/*
 * Arranges price pieces that the caller has already rendered: discount rate, original price and
 * rating share a row, and the sale and coupon prices go below it. The original price's wrapper
 * takes the leftover width even when its node is missing, which keeps the rating at the right
 * edge. The rating and coupon wrappers need a truthy node, so a missing one leaves no margin
 * behind.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface Props {
  discountRateNode?: ReactNode;
  originalPriceNode?: ReactNode;
  ratingNode?: ReactNode;
  salePriceNode?: ReactNode;
  couponPriceNode?: ReactNode;
}

export const ProductDetailHeroSectionPriceWithReviewLayout = ({
  discountRateNode,
  originalPriceNode,
  ratingNode,
  salePriceNode,
  couponPriceNode,
}: Props) => (
  <View>
    <View style={styles.row}>
      {discountRateNode}
      <View style={styles.originalPrice}>{originalPriceNode}</View>
      {ratingNode && <View style={styles.rating}>{ratingNode}</View>}
    </View>
    <View style={styles.lower}>{salePriceNode}</View>
    {couponPriceNode && <View style={styles.lower}>{couponPriceNode}</View>}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  originalPrice: { flex: 1, alignItems: 'flex-start', marginLeft: 6 },
  rating: { marginLeft: 4 },
  lower: { marginTop: 2, alignItems: 'flex-start' },
});
