/*
 * Keeps the option choice of the current cart item in step with the user's taps and the product's
 * options. A tap, or the first effect, writes option indices to `OrderStore`. The second effect
 * turns these indices into the selected option and may lower the quantity, and the last one saves
 * the total that the store computes. The choice is remembered as ids, so it can be found again if
 * the options change their positions.
 */
import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { entryPointOf } from '../../navigation/entryPoint';
import type { OptionsInfo, Order, OrderItemInfo } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { findOptionPrice } from '../../stores/order/findOptionPrice';
import { useKeepOpenFlag } from '../../ui/visibility/UnloadWhenBuried';
import {
  findNonZeroOption,
  findOptionIndices,
  getOptionIndicesByTotalOptions,
  getSelectedOptionIds,
  isSelectionComplete,
  type OptionIndices,
  selectAvailableSecondOption,
} from './optionChoice';

const saveIndices = (indices: OptionIndices) =>
  OrderStore.setItemOptionIndicesByIndex(indices, OrderStore.currentItemIndex);

/**
 * Splits the default id at `_`, so `a_b` selects the options `a` and `b`. If the entry point's
 * harvest is `last`, the option from `findNonZeroOption` replaces the position in its own group,
 * and the second option is then adapted to it.
 */
function getInitialSelection(
  defaultOptionId: string,
  optionsInfo: OptionsInfo,
  { enteringComponent }: OrderItemInfo,
) {
  const indices = getOptionIndicesByTotalOptions(new Set(defaultOptionId.split('_')), optionsInfo);
  const isLastHarvest = entryPointOf(enteringComponent).harvest === 'last';
  const eventOption = isLastHarvest && findNonZeroOption(optionsInfo, indices);
  if (!eventOption) return indices;
  const [group, position] = eventOption;
  return selectAvailableSecondOption(optionsInfo, { ...indices, [group]: position });
}

/**
 * Updates the cart item when the user selects an option. Pauses while checkout is open, because checkout sets the
 * prices.
 */
export function useOptionChoice(
  defaultOptionId: string,
  cartItem: Order,
  optionsInfo: OptionsInfo,
) {
  const isFocused = useIsFocused();
  const {
    itemInfo,
    optionIndices,
    quantity = 0,
    isTeamDeal,
    isInitialTeamDealLinkInvited,
  } = cartItem;
  // Ids of the selected options, to restore the selection when the user returns.
  const selectedIds = useRef<ReturnType<typeof getSelectedOptionIds>>([]);
  // Becomes true when the user picks from group 1. After that, a tap in another group no longer
  // changes the second option by itself.
  const hasSelectedSecond = useRef(false);
  const keepOpenFlag = useKeepOpenFlag();
  const onPressOption = useCallback(
    (group: number, position: number) => {
      // Read from the store at the time of the tap, so the callback stays the same when the
      // indices change. Without indices, the spread adds nothing: a tap on position 2 of group 0
      // gives `{ 0: 2 }`.
      const currentIndices =
        OrderStore.currentUserOrdersList[OrderStore.currentItemIndex]?.optionIndices;
      const indices = { ...currentIndices, [group]: position };
      if (group === 1) hasSelectedSecond.current = true;
      const newIndices = hasSelectedSecond.current
        ? indices
        : selectAvailableSecondOption(optionsInfo, indices);
      // Has to change together with the saved indices. Otherwise the first effect would bring back
      // the older choice on the next focus.
      selectedIds.current = getSelectedOptionIds(optionsInfo, newIndices);
      keepOpenFlag.shouldKeepOpen = true;
      saveIndices(newIndices);
    },
    [optionsInfo, keepOpenFlag],
  );

  useEffect(() => {
    if (!isFocused) return;
    // A selected option stays selected, even if the option sells out.
    if (selectedIds.current.every((id) => id === undefined))
      selectedIds.current = getSelectedOptionIds(
        optionsInfo,
        getInitialSelection(defaultOptionId, optionsInfo, itemInfo),
      );
    saveIndices(findOptionIndices(optionsInfo, selectedIds.current));
    // A new `itemInfo` can mean that the cart was replaced. Then the selection has to be saved again.
  }, [isFocused, defaultOptionId, optionsInfo, itemInfo]);

  useEffect(() => {
    if (!isFocused || !optionIndices) return;
    const index = OrderStore.currentItemIndex;
    // Clears the option of an earlier complete choice, so that it doesn't stay on the item with
    // its old price.
    if (!isSelectionComplete(optionsInfo, optionIndices))
      return OrderStore.setItemSelectedOptionByIndex(undefined, index);
    const option = findOptionPrice(optionsInfo, optionIndices);
    OrderStore.setItemSelectedOptionByIndex({ ...optionIndices, ...option }, index);
    // With a stock of 3 and a quantity of 5, the quantity becomes 3. The next run then compares 3
    // with 3 and changes nothing. A stock of 0 leaves the quantity as it is.
    if (option && option.stockNumber > 0 && option.stockNumber < quantity)
      OrderStore.setItemQuantityByIndex(option.stockNumber, index);
  }, [isFocused, optionIndices, optionsInfo, quantity]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the store computes the total from these values
  useEffect(() => {
    const total = OrderStore.currentItemTotalPrice;
    if (isFocused && total) OrderStore.setItemTotalPriceByIndex(total, OrderStore.currentItemIndex);
  }, [isFocused, isTeamDeal, isInitialTeamDealLinkInvited, optionIndices, optionsInfo]);

  return { onPressOption };
}
