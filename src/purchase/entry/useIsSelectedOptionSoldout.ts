import { computed } from 'mobx';
import { OrderStore } from '../../stores/OrderStore';
import { findOptionPrice } from '../../stores/order/findOptionPrice';
import { useValueWhileFocused } from '../../ui/useValueWhileFocused';

// Computed, because the whole product page reads it: with another option it is drawn anew only when this changes.
const isSelectedOptionSoldout = computed((): boolean => {
  const cartItem = OrderStore.currentUserOrdersList[OrderStore.currentItemIndex];
  const { optionNames, totalOptions, optionPrices } = cartItem?.itemInfo?.optionsInfo ?? {};
  if (!optionNames || !totalOptions || !optionPrices) return false;
  const selectedIndices = Object.values(cartItem?.optionIndices ?? {});
  if (selectedIndices.length !== optionNames.length || !selectedIndices.length) return false;
  const option = findOptionPrice({ totalOptions, optionPrices }, cartItem?.optionIndices ?? {});
  return !option || option.sold_out || option.stockNumber === 0;
});

/** Whether the buyer has chosen something that cannot be had. For observers: the choice stands in the cart item. */
export const useIsSelectedOptionSoldout = (): boolean =>
  useValueWhileFocused(() => isSelectedOptionSoldout.get());
