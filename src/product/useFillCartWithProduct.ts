/*
 * Writes a product page's item to the cart when the page gains focus, and again if its data
 * changes while it is focused. One focus effect empties the cart and a second fills it, both
 * through the shared `OrderStore`. A page without focus leaves the cart alone, which protects a
 * checkout opened on top of it.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import { checkIsCPMItem } from '../purchase/entry/checkIsCPMItem';
import { useOrderItemFacts } from '../purchase/entry/useOrderItemFacts';
import { createOrderItemInfo, factsFromParams } from '../purchase/entry/writeCartItem';
import { ItemStore } from '../stores/ItemStore';
import { OrderStore } from '../stores/OrderStore';

function emptyCart() {
  // Cleared first, so that the section isn't marked as ready while the item is missing.
  OrderStore.setIsOptionSelectSectionReady(false);
  OrderStore.resetItemInfo();
}

/** Makes the product of the focused page the only product in the cart. */
export function useFillCartWithProduct(
  product: Parameters<typeof useOrderItemFacts>[0],
  params: ProductDetailScreenParams,
) {
  const { initialComponent, zumivoInvitorId, cpmAdSetId } = params;
  const facts = useOrderItemFacts(product, checkIsCPMItem(initialComponent, cpmAdSetId));

  // Has to come before the next effect, or it would remove the item just written. `emptyCart`
  // keeps its identity between renders, so it runs once per focus, while changed facts run only
  // the second effect and don't empty the cart.
  useFocusEffect(emptyCart);
  useFocusEffect(
    useCallback(() => {
      // Later entries win: `facts` override the values from the route params, and the fields named
      // here override both.
      const itemInfo = createOrderItemInfo('productPage', {
        ...factsFromParams(params),
        ...facts,
        invitorId: zumivoInvitorId,
        invitedOrderId: null,
        impressionId: ItemStore.impressionId,
        visitId: ItemStore.visitId,
      });
      OrderStore.setItemInfoByIndex(itemInfo, OrderStore.currentItemIndex);
      OrderStore.updateUserOrderByIndex(OrderStore.currentItemIndex, { confirmedToCart: true });
      // Otherwise, the event page of an abandoned checkout would open after this purchase.
      OrderStore.setEventPageMapping('');
      OrderStore.setIsOptionSelectSectionReady(true);
    }, [facts, params, zumivoInvitorId]),
  );
}
