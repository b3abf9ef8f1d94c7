import { observer } from 'mobx-react-lite';
import { graphql, useFragment } from 'react-relay';
import { UserStore } from '../../stores/UserStore';
import type { PurchaseSlot } from '../PurchaseSlot';
import type { ProductDetailScreenBottomBar_Product$key } from './__generated__/ProductDetailScreenBottomBar_Product.graphql';
import { isNewUser } from './isNewUser';
import { ProductDetailScreenDefaultBottomBar } from './ProductDetailScreenDefaultBottomBar';
import { ProductDetailScreenNewUserBottomBar } from './ProductDetailScreenNewUserBottomBar';

/** Stands below the product page while it scrolls. Who buys, and where they came from, decides what it offers. */
export const ProductDetailScreenBottomBar = observer(function ProductDetailScreenBottomBar({
  productRef,
  ...slot
}: PurchaseSlot<ProductDetailScreenBottomBar_Product$key>) {
  const product = useFragment(
    graphql`
      fragment ProductDetailScreenBottomBar_Product on Product
      @argumentDefinitions(
        dealType: { type: "String" }
        isCPMItem: { type: "Boolean" }
        useFallback: { type: "Boolean" }
      ) {
        ...ProductDetailScreenDefaultBottomBar_Product
          @arguments(dealType: $dealType, isCPMItem: $isCPMItem, useFallback: $useFallback)
        ...ProductDetailScreenNewUserBottomBar_Product
          @arguments(dealType: $dealType, isCPMItem: $isCPMItem, useFallback: $useFallback)
      }
    `,
    productRef,
  );
  return isNewUser(UserStore.userInfo) ? (
    <ProductDetailScreenNewUserBottomBar {...slot} productRef={product} />
  ) : (
    <ProductDetailScreenDefaultBottomBar {...slot} productRef={product} />
  );
});
