/*
 * Shows one recently viewed product as a card and opens its detail screen on a tap. The fragment
 * includes the fragments of the card and of the navigation callback, so the one reference in
 * `productRef` feeds both.
 */
import { graphql, useFragment } from 'react-relay';
import { ProductItemCard } from '../catalog/cards/ProductItemCard';
import { useMoveToProductCallback } from '../catalog/cards/useMoveToProductCallback';
import { useAppNavigation } from '../navigation/useAppNavigation';
import type { SearchScreenRecentViewedProductItem_Product$key } from './__generated__/SearchScreenRecentViewedProductItem_Product.graphql';

interface Props {
  productRef: SearchScreenRecentViewedProductItem_Product$key;
  isFrom: string;
  initialComponent?: string;
  /** Entry point in the farming game, if the user comes from there. The game rewards the purchase. */
  grovioPurchaseRewardType?: string;
  /**
   * Position among all viewed products, counted from 0, and not the column within the row.
   */
  index: number;
}

export function SearchScreenRecentViewedProductItem({
  productRef,
  isFrom,
  initialComponent,
  grovioPurchaseRewardType,
  index,
}: Props) {
  const navigation = useAppNavigation();
  const product = useFragment(
    graphql`
      fragment SearchScreenRecentViewedProductItem_Product on Product
      @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
        _id
        ...ProductItemCard_Product @arguments(dealType: $dealType, useFallback: $useFallback)
        ...useMoveToProductCallback_Product
      }
    `,
    productRef,
  );
  // `push` adds a new detail screen even if one is already open further down, so going back
  // returns here.
  const openProduct = useMoveToProductCallback(product, () =>
    navigation.push('ProductDetailScreen', {
      itemId: product._id,
      enteringComponent: grovioPurchaseRewardType || isFrom,
      isFrom,
      index,
      initialComponent,
    }),
  );
  return <ProductItemCard onPress={openProduct} productRef={product} />;
}
