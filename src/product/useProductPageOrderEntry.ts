import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import { checkIsCPMItem } from '../purchase/entry/checkIsCPMItem';
import { useOrderItemFacts } from '../purchase/entry/useOrderItemFacts';
import { createOrderItemInfo, factsFromParams } from '../purchase/entry/writeCartItem';
import { ItemStore } from '../stores/ItemStore';
import { OrderStore } from '../stores/OrderStore';

function emptyCart() {
  OrderStore.setIsOptionSelectSectionReady(false);
  OrderStore.resetItemInfo();
}

/**
 * Keeps the product of the page in front, and only that, in the cart. The option section and the purchase bars add what
 * the buyer chooses. A page that is loaded while another screen lies over it leaves the cart alone.
 */
export function useProductPageOrderEntry(
  product: Parameters<typeof useOrderItemFacts>[0],
  params: ProductDetailScreenParams,
) {
  const { initialComponent, zumivoInvitorId, cpmAdSetId } = params;
  const facts = useOrderItemFacts(product, checkIsCPMItem(initialComponent, cpmAdSetId));

  useFocusEffect(emptyCart);
  useFocusEffect(
    useCallback(() => {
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
      // The end of an order leads back to the event page that filled the cart, which this was not.
      OrderStore.setEventPageMapping('');
      OrderStore.setIsOptionSelectSectionReady(true);
    }, [facts, params, zumivoInvitorId]),
  );
}
