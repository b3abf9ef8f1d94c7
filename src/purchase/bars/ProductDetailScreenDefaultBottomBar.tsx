/*
 * Connects the two-button purchase bar to the purchase logic for a product. One `usePurchase`
 * result serves both buttons, so they share the prices and the busy state. A press comes back as
 * `single` or `team`, is reported to the optional `onBuy`, and is then translated through
 * `entryKinds` into the kind of order. Other bars can reuse this one by passing their own kinds.
 */
import { observer } from 'mobx-react-lite';
import { graphql, useFragment } from 'react-relay';
import { usePurchase } from '../entry/usePurchase';
import type { PurchaseSectionProps } from '../PurchaseSectionProps';
import type { ProductDetailScreenDefaultBottomBar_Product$key } from './__generated__/ProductDetailScreenDefaultBottomBar_Product.graphql';
import { ProductDetailScreenBottomBarWishButton } from './ProductDetailScreenBottomBarWishButton';
import { SingleOrTeamBottomBar } from './SingleOrTeamBottomBar';

/**
 * Derived from the first parameter of `buy`, so the kinds accepted here follow those of
 * `usePurchase`.
 */
type OrderEntryKind = Parameters<ReturnType<typeof usePurchase>['buy']>[0];

interface Props extends PurchaseSectionProps<ProductDetailScreenDefaultBottomBar_Product$key> {
  /** The kind of cart item that each button creates. */
  entryKinds?: { single: OrderEntryKind; team: OrderEntryKind };
  /**
   * Called before the purchase starts, so a call doesn't mean that the purchase succeeded.
   */
  onBuy?: (purchaseType: 'single' | 'team') => void;
}

/** Buttons for buying alone and for opening a team. */
export const ProductDetailScreenDefaultBottomBar = observer(
  function ProductDetailScreenDefaultBottomBar({
    productRef,
    entryKinds = { single: 'defaultSingle', team: 'defaultTeam' },
    onBuy,
    ...sectionProps
  }: Props) {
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
    const purchase = usePurchase({ ...sectionProps, productRef: product });
    const buy = (purchaseType: 'single' | 'team') => {
      // Runs first and isn't awaited. If it throws synchronously, the purchase below doesn't
      // start.
      onBuy?.(purchaseType);
      purchase.buy(entryKinds[purchaseType]);
    };
    // A threshold of 3 gives the label "3인 팀구매 열기".
    return (
      <SingleOrTeamBottomBar
        buyAlone={() => buy('single')}
        buyInTeam={() => buy('team')}
        purchase={purchase}
        teamLabel={`${purchase.teamDealThreshold}인 팀구매 열기`}
        wishButton={<ProductDetailScreenBottomBarWishButton productRef={product} />}
      />
    );
  },
);
