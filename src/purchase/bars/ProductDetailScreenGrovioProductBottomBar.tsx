/*
 * Shows either an active harvest button or a grey notice, depending on `isRipe` from
 * `useHarvestGuard`. A press runs through `useOneAtATime`, asks the guard once more with
 * `canHarvest`, and only then starts a purchase of the kind `grovioProduct`. The bar passes no
 * left node, so it has no wish button, and its fragment needs only the purchase data.
 */
import { observer } from 'mobx-react-lite';
import { graphql, useFragment } from 'react-relay';
import { entryPointOf } from '../../navigation/entryPoint';
import { ColorPalette } from '../../ui/ColorPalette';
import { useOneAtATime } from '../../ui/hooks/useOneAtATime';
import { usePurchase } from '../entry/usePurchase';
import type { PurchaseSectionProps } from '../PurchaseSectionProps';
import type { ProductDetailScreenGrovioProductBottomBar_Product$key } from './__generated__/ProductDetailScreenGrovioProductBottomBar_Product.graphql';
import { ProductDetailScreenBottomBarBase } from './ProductDetailScreenBottomBarBase';
import { useHarvestGuard } from './useHarvestGuard';
import { WideBarButton } from './WideBarButton';

/** The purchase bar for a crop of the farming game. The user can order a ripe crop as a real product. */
export const ProductDetailScreenGrovioProductBottomBar = observer(
  function ProductDetailScreenGrovioProductBottomBar({
    productRef,
    ...sectionProps
  }: PurchaseSectionProps<ProductDetailScreenGrovioProductBottomBar_Product$key>) {
    const product = useFragment(
      graphql`
        fragment ProductDetailScreenGrovioProductBottomBar_Product on Product
        @argumentDefinitions(
          dealType: { type: "String" }
          isCPMItem: { type: "Boolean" }
          useFallback: { type: "Boolean" }
        ) {
          ...usePurchase_Product
            @arguments(dealType: $dealType, isCPMItem: $isCPMItem, useFallback: $useFallback)
        }
      `,
      productRef,
    );
    // The key may arrive under either spelling. `||` below also skips an empty `grovioKey`, which
    // `??` would keep.
    const { enteringComponent, grovioKey, groviokey } = sectionProps.params;
    const { buy } = usePurchase({ ...sectionProps, productRef: product });
    // The last harvest is recognised by the entry point through which the user came, not by the
    // product.
    const { isRipe, canHarvest } = useHarvestGuard({
      isLastHarvest: entryPointOf(enteringComponent).harvest === 'last',
      grovioKey: grovioKey || groviokey,
    });
    // The loading state comes from this hook instead of `isBuying`, because it has to cover the
    // guard's check as well as the purchase.
    const [isHarvesting, run] = useOneAtATime();
    const harvest = () =>
      run(async () => {
        // Both awaits matter: the first holds back the purchase until the guard has answered, and
        // the second keeps the run open until `buy` settles. If the answer is false, the run ends
        // without a purchase.
        if (await canHarvest()) await buy('grovioProduct');
      });
    // The unripe button gets no `onPress`, so it serves purely as a notice.
    return (
      <ProductDetailScreenBottomBarBase>
        {isRipe ? (
          <WideBarButton
            isLoading={isHarvesting}
            onPress={harvest}
            text="그로비오 농작물 수확하기"
          />
        ) : (
          <WideBarButton
            backgroundColor={ColorPalette.gray20}
            color={ColorPalette.gray70}
            text="수확을 완료하면 받을 수 있어요"
          />
        )}
      </ProductDetailScreenBottomBarBase>
    );
  },
);
