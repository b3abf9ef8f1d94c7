import { observer } from 'mobx-react-lite';
import { graphql, useFragment } from 'react-relay';
import { usePurchase } from '../entry/usePurchase';
import type { PurchaseSlot } from '../PurchaseSlot';
import type { ProductDetailScreenDefaultBottomBar_Product$key } from './__generated__/ProductDetailScreenDefaultBottomBar_Product.graphql';
import { ProductDetailScreenBottomBarWishButton } from './ProductDetailScreenBottomBarWishButton';
import { TwoWayBottomBar } from './TwoWayBottomBar';

/** Buying alone, or opening a team. */
export const ProductDetailScreenDefaultBottomBar = observer(
  function ProductDetailScreenDefaultBottomBar({
    productRef,
    ...slot
  }: PurchaseSlot<ProductDetailScreenDefaultBottomBar_Product$key>) {
    const product = useFragment(
      graphql`
        fragment ProductDetailScreenDefaultBottomBar_Product on Product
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
    const purchase = usePurchase({ ...slot, productRef: product });
    return (
      <TwoWayBottomBar
        buyAlone={() => purchase.buy('defaultSingle')}
        buyInTeam={() => purchase.buy('defaultTeam')}
        purchase={purchase}
        teamLabel={`${purchase.teamDealThreshold}인 팀구매 열기`}
        wishButton={<ProductDetailScreenBottomBarWishButton productRef={product} />}
      />
    );
  },
);
