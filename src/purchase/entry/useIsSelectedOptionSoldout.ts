/*
 * Looks up the combination selected in the current cart item and tells whether it is sold out.
 */
import { OrderStore } from '../../stores/OrderStore';
import { findOptionPrice } from '../../stores/order/findOptionPrice';
import { useValueWhileFocused } from '../../ui/visibility/useValueWhileFocused';

function isSelectedOptionSoldout(): boolean {
  const cartItem = OrderStore.currentUserOrdersList[OrderStore.currentItemIndex];
  const { optionNames, totalOptions, optionPrices } = cartItem?.itemInfo?.optionsInfo ?? {};
  if (!optionNames || !totalOptions || !optionPrices) return false;
  const selectedIndices = Object.values(cartItem?.optionIndices ?? {});
  // A selection counts only when each option group has a choice; with two groups, a single index
  // returns false.
  if (selectedIndices.length !== optionNames.length || !selectedIndices.length) return false;
  const option = findOptionPrice({ totalOptions, optionPrices }, cartItem?.optionIndices ?? {});
  // Compares with exactly 0, because a stock of -1 means unlimited.
  return !option || option.sold_out || option.stockNumber === 0;
}

/** Call this in an `observer`. */
export const useIsSelectedOptionSoldout = (): boolean =>
  useValueWhileFocused(isSelectedOptionSoldout);
