import { observer } from 'mobx-react-lite';
import { graphql, useFragment } from 'react-relay';
import { OrderStore } from '../../stores/OrderStore';
import { useGetCheapestOption } from '../entry/useGetCheapestOption';
import type { PurchaseSlot } from '../PurchaseSlot';
import type { ProductDetailOptions_Product$key } from './__generated__/ProductDetailOptions_Product.graphql';
import { ProductDetailOptionSelectSection } from './ProductDetailOptionSelectSection';

/** The options of the product to choose among, once the page has put the product into the cart. */
export const ProductDetailOptions = observer(function ProductDetailOptions({
  params,
  productRef,
}: PurchaseSlot<ProductDetailOptions_Product$key>) {
  const product = useFragment(
    graphql`
      fragment ProductDetailOptions_Product on Product
      @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
        ...useGetCheapestOption_Product @arguments(dealType: $dealType, useFallback: $useFallback)
      }
    `,
    productRef,
  );
  const { cheapestOption } = useGetCheapestOption({ productRef: product });
  const entry = OrderStore.currentUserOrdersList[OrderStore.currentItemIndex];
  const optionsInfo = entry?.itemInfo.optionsInfo;
  return OrderStore.isOptionSelectSectionReady && entry && optionsInfo?.totalOptions ? (
    <ProductDetailOptionSelectSection
      currentOrderItem={entry}
      // Whoever comes for another option finds that one chosen. Another cheapest option changes no choice.
      key={params.selectedOptionIds}
      defaultOptionId={params.selectedOptionIds ?? cheapestOption?._id ?? ''}
      optionIdsSkuCatalogIdMap={params.optionIdsSkuCatalogIdMap}
      optionsInfo={optionsInfo}
    />
  ) : null;
});
