/*
 * Connects a product page to the cart item that holds its selected options. The cart item is read
 * from `OrderStore`, and the option section is rebuilt only while that item belongs to this page's
 * product and has its options loaded. Otherwise the page keeps showing the element it rendered
 * last.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useRef } from 'react';
import { graphql, useFragment } from 'react-relay';
import { OrderStore } from '../../stores/OrderStore';
import { useValueWhileFocused } from '../../ui/visibility/useValueWhileFocused';
import { useGetCheapestOption } from '../entry/useGetCheapestOption';
import type { PurchaseSectionProps } from '../PurchaseSectionProps';
import type { ProductDetailOptions_Product$key } from './__generated__/ProductDetailOptions_Product.graphql';
import { ProductDetailOptionSelectSection } from './ProductDetailOptionSelectSection';

/**
 * Until the store reports that the section is ready, this yields undefined, as it does for an
 * index outside the list.
 */
const getReadyCartItem = () =>
  OrderStore.isOptionSelectSectionReady
    ? OrderStore.currentUserOrdersList[OrderStore.currentItemIndex]
    : undefined;

export const ProductDetailOptions = observer(function ProductDetailOptions({
  params,
  productRef,
}: PurchaseSectionProps<ProductDetailOptions_Product$key>) {
  const product = useFragment(
    graphql`
      fragment ProductDetailOptions_Product on Product
      @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
        _id
        ...useGetCheapestOption_Product @arguments(dealType: $dealType, useFallback: $useFallback)
      }
    `,
    productRef,
  );
  const { cheapestOption } = useGetCheapestOption({ productRef: product });
  const cartItem = useValueWhileFocused(getReadyCartItem);
  const optionsInfo = cartItem?.itemInfo.optionsInfo;
  // Another screen may put another product into the cart.
  const section = useRef<ReactNode>(null);
  // The element is kept in a ref, so a cart item of another product leaves the previous section on
  // screen with its old props. Before the first match the ref holds null and nothing is rendered.
  // The option ids from the route take precedence over the cheapest option.
  if (cartItem?.itemInfo.itemId === product._id && optionsInfo?.totalOptions)
    section.current = (
      <ProductDetailOptionSelectSection
        currentOrderItem={cartItem}
        defaultOptionId={params.selectedOptionIds ?? cheapestOption?._id ?? ''}
        // Remounts the section when the page is opened for another option.
        key={params.selectedOptionIds}
        optionIdsSkuCatalogIdMap={params.optionIdsSkuCatalogIdMap}
        optionsInfo={optionsInfo}
      />
    );
  return section.current;
});
