import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { ColorPalette } from '../../ui/ColorPalette';
import type { PurchaseSlot } from '../PurchaseSlot';
import type { ProductDetailScreenBottomBar_Product$key } from './__generated__/ProductDetailScreenBottomBar_Product.graphql';
import { ProductDetailScreenBottomBarWishButton } from './ProductDetailScreenBottomBarWishButton';

/** Stands below the product page while it scrolls. Nothing can be bought yet, only kept for later. */
export function ProductDetailScreenBottomBar({
  productRef,
}: PurchaseSlot<ProductDetailScreenBottomBar_Product$key>) {
  const product = useFragment(
    graphql`
      fragment ProductDetailScreenBottomBar_Product on Product {
        ...ProductDetailScreenBottomBarWishButton_Product
      }
    `,
    productRef,
  );
  return (
    <View style={styles.bar}>
      <ProductDetailScreenBottomBarWishButton productRef={product} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    paddingVertical: 8,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: ColorPalette.line,
    backgroundColor: ColorPalette.white,
  },
});
