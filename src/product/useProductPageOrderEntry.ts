import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import { ItemStore } from '../stores/ItemStore';
import { OrderStore } from '../stores/OrderStore';
import { checkIsCPMItem } from './checkIsCPMItem';
import { orderItemInfo } from './orderItemInfo';
import { useOrderItemFacts } from './useOrderItemFacts';

/**
 * Keeps the product of the page in front, and only that, in the cart. The option section and the purchase bars add what
 * the buyer chooses. A page that is loaded while another screen lies over it leaves the cart alone.
 */
export function useProductPageOrderEntry(
  product: Parameters<typeof useOrderItemFacts>[0],
  params: ProductDetailScreenParams,
) {
  const isFocused = useIsFocused();
  const { initialComponent, enteringComponent, isFrom, query, zumivoInvitorId, cpmAdSetId } =
    params;
  const facts = useOrderItemFacts(product, checkIsCPMItem(initialComponent, cpmAdSetId));

  useEffect(() => {
    if (!isFocused) return;
    OrderStore.setIsOptionSelectSectionReady(false);
    OrderStore.resetItemInfo();
  }, [isFocused]);

  useEffect(() => {
    if (!isFocused) return;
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
    });
    OrderStore.setItemInfoByIndex(itemInfo, OrderStore.currentItemIndex);
    OrderStore.updateUserOrderByIndex(OrderStore.currentItemIndex, { confirmedToCart: true });
    // The end of an order leads back to the event page that filled the cart, which this was not.
    OrderStore.setEventPageMapping('');
    OrderStore.setIsOptionSelectSectionReady(true);
  }, [
    isFocused,
    facts,
    enteringComponent,
    initialComponent,
    isFrom,
    query,
    zumivoInvitorId,
    cpmAdSetId,
  ]);
}
