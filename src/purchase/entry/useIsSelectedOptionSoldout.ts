import { computed } from 'mobx';
import { OrderStore } from '../../stores/OrderStore';
import { optionAt } from '../../stores/order/optionAt';
import { useFocusedValue } from '../../ui/useFocusedValue';

// Computed, because the whole product page reads it: with another option it is drawn anew only when this changes.
const isSelectedOptionSoldout = computed((): boolean => {
  const entry = OrderStore.currentUserOrdersList[OrderStore.currentItemIndex];
  const { optionNames, totalOptions, optionPrices } = entry?.itemInfo?.optionsInfo ?? {};
  if (!optionNames || !totalOptions || !optionPrices) return false;
  const selectedIndices = Object.values(entry?.optionIndices ?? {});
  if (selectedIndices.length !== optionNames.length || !selectedIndices.length) return false;
  const option = optionAt({ totalOptions, optionPrices }, entry?.optionIndices ?? {});
  return !option || option.sold_out || option.stockNumber === 0;
});

/** Whether the buyer has chosen something that cannot be had. For observers: the choice stands in the order entry. */
export const useIsSelectedOptionSoldout = (): boolean =>
  useFocusedValue(() => isSelectedOptionSoldout.get());
