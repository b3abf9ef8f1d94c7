/*
 * Shows a purchase bar with a single button that starts a purchase of the kind `cashback`, and a
 * wish button to its left. The product reference from the parent is resolved once, and the result
 * goes both to `usePurchase` and to the wish button. While the purchase is running, `isBuying`
 * turns the button into its loading state.
 */
import { observer } from 'mobx-react-lite';
import { graphql, useFragment } from 'react-relay';
import { usePurchase } from '../entry/usePurchase';
import type { PurchaseSectionProps } from '../PurchaseSectionProps';
import type { ProductDetailScreenCashbackBottomBar_Product$key } from './__generated__/ProductDetailScreenCashbackBottomBar_Product.graphql';
import { ProductDetailScreenBottomBarBase } from './ProductDetailScreenBottomBarBase';
import { ProductDetailScreenBottomBarWishButton } from './ProductDetailScreenBottomBarWishButton';
import { WideBarButton } from './WideBarButton';

export const ProductDetailScreenCashbackBottomBar = observer(
  function ProductDetailScreenCashbackBottomBar({
    productRef,
    ...sectionProps
  }: PurchaseSectionProps<ProductDetailScreenCashbackBottomBar_Product$key>) {
    // The three arguments are only passed through to `usePurchase_Product`; a parent that spreads
    // this fragment has to supply them.
    const product = useFragment(
      graphql`
        fragment ProductDetailScreenCashbackBottomBar_Product on Product
        @argumentDefinitions(
          dealType: { type: "String" }
          isCPMItem: { type: "Boolean" }
          useFallback: { type: "Boolean" }
        ) {
          ...usePurchase_Product
            @arguments(dealType: $dealType, isCPMItem: $isCPMItem, useFallback: $useFallback)
          ...ProductDetailScreenBottomBarWishButton_Product
        }
      `,
      productRef,
    );
    // `product`, not the parent's `productRef`, carries the key for `usePurchase_Product`.
    const { buy, isBuying } = usePurchase({ ...sectionProps, productRef: product });
    return (
      <ProductDetailScreenBottomBarBase
        appendLeftNode={<ProductDetailScreenBottomBarWishButton productRef={product} />}
      >
        <WideBarButton
          isLoading={isBuying}
          onPress={() => buy('cashback')}
          text="구매하고 캐시백 받기"
        />
      </ProductDetailScreenBottomBarBase>
    );
  },
);
