import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import { checkIsCPMItem } from '../purchase/entry/checkIsCPMItem';
import { orderItemInfo } from '../purchase/entry/orderEntry';
import { useOrderItemFacts } from '../purchase/entry/useOrderItemFacts';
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
  const { initialComponent, enteringComponent, isFrom, query, zumivoInvitorId, cpmAdSetId } =
    params;
  const { isCheckInDealItem } = params;
  const facts = useOrderItemFacts(product, checkIsCPMItem(initialComponent, cpmAdSetId));

  useFocusEffect(emptyCart);
  useFocusEffect(
    useCallback(() => {
      const itemInfo = orderItemInfo('productPage', {
        ...facts,
        enteringComponent,
        initialComponent,
        isFrom,
        query,
        invitorId: zumivoInvitorId,
        zumivoInvitorId,
        invitedOrderId: null,
        cpmAdSetId,
        impressionId: ItemStore.impressionId,
        visitId: ItemStore.visitId,
        isCheckInDealItem,
      });
      OrderStore.setItemInfoByIndex(itemInfo, OrderStore.currentItemIndex);
      OrderStore.updateUserOrderByIndex(OrderStore.currentItemIndex, { confirmedToCart: true });
      // The end of an order leads back to the event page that filled the cart, which this was not.
      OrderStore.setEventPageMapping('');
      OrderStore.setIsOptionSelectSectionReady(true);
    }, [
      facts,
      enteringComponent,
      initialComponent,
      isFrom,
      query,
      zumivoInvitorId,
      cpmAdSetId,
      isCheckInDealItem,
    ]),
  );
}
