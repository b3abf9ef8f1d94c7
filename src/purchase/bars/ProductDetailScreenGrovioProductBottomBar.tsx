import { observer } from 'mobx-react-lite';
import { graphql, useFragment } from 'react-relay';
import { ColorPalette } from '../../ui/ColorPalette';
import { usePurchase } from '../entry/usePurchase';
import { isLastHarvest } from '../options/useOptionChoice';
import type { PurchaseSlot } from '../PurchaseSlot';
import type { ProductDetailScreenGrovioProductBottomBar_Product$key } from './__generated__/ProductDetailScreenGrovioProductBottomBar_Product.graphql';
import { ProductDetailScreenBottomBarBase } from './ProductDetailScreenBottomBarBase';
import { useHarvestReadiness } from './useHarvestReadiness';
import { WideBarButton } from './WideBarButton';

/** Sends a crop of the farming game home as a real one. */
export const ProductDetailScreenGrovioProductBottomBar = observer(
  function ProductDetailScreenGrovioProductBottomBar({
    productRef,
    ...slot
  }: PurchaseSlot<ProductDetailScreenGrovioProductBottomBar_Product$key>) {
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
    const { enteringComponent, grovioKey, groviokey } = slot.params;
    const { buy, isBuying } = usePurchase({ ...slot, productRef: product });
    const { isRipe, isVerified, mayHarvest } = useHarvestReadiness({
      isLastHarvest: isLastHarvest(enteringComponent),
      grovioKey: grovioKey || groviokey,
    });
    const harvest = async () => {
      if (await mayHarvest()) await buy('grovioProduct');
    };
    return (
      <ProductDetailScreenBottomBarBase>
        {isRipe ? (
          <WideBarButton
            isWaiting={isBuying}
            onPress={isVerified ? harvest : undefined}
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
