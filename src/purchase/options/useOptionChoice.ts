import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { entryPointOf } from '../../navigation/entryPoint';
import type { OptionsInfo, Order, OrderItemInfo } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { findOptionPrice } from '../../stores/order/findOptionPrice';
import { useKeepOpenFlag } from '../../ui/UnloadWhenBuried';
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

/** What is chosen when the page opens, before the buyer has pressed anything. */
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
 * Keeps the cart item at what the buyer chooses: positions, price record, quantity and total. Each step follows from
 * the one before it and writes only when that has changed. A covered page leaves the cart alone: checkout prices it.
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
  // By their ids, because positions change with the list. The cart forgets them whenever the buyer leaves the page.
  const selectedIds = useRef<ReturnType<typeof getSelectedOptionIds>>([]);
  const hasSelectedSecond = useRef(false);
  const keepOpenFlag = useKeepOpenFlag();
  const onPressOption = useCallback(
    (group: number, position: number) => {
      const currentIndices =
        OrderStore.currentUserOrdersList[OrderStore.currentItemIndex]?.optionIndices;
      const indices = { ...currentIndices, [group]: position };
      if (group === 1) hasSelectedSecond.current = true;
      const newIndices = hasSelectedSecond.current
        ? indices
        : selectAvailableSecondOption(optionsInfo, indices);
      selectedIds.current = getSelectedOptionIds(optionsInfo, newIndices);
      keepOpenFlag.shouldKeepOpen = true;
      saveIndices(newIndices);
    },
    [optionsInfo, keepOpenFlag],
  );

  useEffect(() => {
    if (!isFocused) return;
    // Only once: what the buyer has seen there is what they buy, or it is sold out.
    if (selectedIds.current.every((id) => id === undefined))
      selectedIds.current = getSelectedOptionIds(
        optionsInfo,
        getInitialSelection(defaultOptionId, optionsInfo, itemInfo),
      );
    saveIndices(findOptionIndices(optionsInfo, selectedIds.current));
    // The record of the product is another one whenever the page puts it into the cart.
  }, [isFocused, defaultOptionId, optionsInfo, itemInfo]);

  useEffect(() => {
    if (!isFocused || !optionIndices) return;
    const index = OrderStore.currentItemIndex;
    if (!isSelectionComplete(optionsInfo, optionIndices))
      return OrderStore.setItemSelectedOptionByIndex(undefined, index);
    const option = findOptionPrice(optionsInfo, optionIndices);
    OrderStore.setItemSelectedOptionByIndex({ ...optionIndices, ...option }, index);
    if (option && option.stockNumber > 0 && option.stockNumber < quantity)
      OrderStore.setItemQuantityByIndex(option.stockNumber, index);
  }, [isFocused, optionIndices, optionsInfo, quantity]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the total follows these, and reads them from the store
  useEffect(() => {
    const total = OrderStore.currentItemTotalPrice;
    if (isFocused && total) OrderStore.setItemTotalPriceByIndex(total, OrderStore.currentItemIndex);
  }, [isFocused, isTeamDeal, isInitialTeamDealLinkInvited, optionIndices, optionsInfo]);

  return { onPressOption };
}
