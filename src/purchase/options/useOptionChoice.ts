import { useIsFocused } from '@react-navigation/native';
import { useEffect, useMemo, useRef } from 'react';
import { entryOf } from '../../navigation/entry';
import type { OptionsInfo, Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { optionAt } from '../../stores/order/optionAt';
import {
  choose,
  findAgain,
  findNonZeroOption,
  getOptionIndicesByTotalOptions,
  idsOf,
  isComplete,
  type OptionIndices,
} from './optionChoice';

const write = (indices: OptionIndices) =>
  OrderStore.setItemOptionIndicesByIndex(indices, OrderStore.currentItemIndex);

/**
 * Keeps the order entry at what the buyer chooses: positions, price record, quantity and total. Each step follows from
 * the one before it and writes only when that has changed. A covered page leaves the cart alone: checkout prices it.
 */
export function useOptionChoice(defaultOptionId: string, entry: Order, optionsInfo: OptionsInfo) {
  const isFocused = useIsFocused();
  const { optionIndices, quantity = 0, isTeamDeal, isInitialTeamDealLinkInvited } = entry;
  const { enteringComponent } = entry.itemInfo;
  const defaultOptionIdSet = useMemo(
    () => new Set(defaultOptionId ? defaultOptionId.split('_') : []),
    [defaultOptionId],
  );
  // The cart forgets it when the buyer returns to the page, and gets new records of the options with each purchase.
  const pressed = useRef<ReturnType<typeof idsOf>>(undefined);
  const onPressOption = (group: number, position: number) => {
    const indices = choose(optionsInfo, optionIndices ?? {}, group, position);
    pressed.current = idsOf(optionsInfo, indices);
    write(indices);
  };

  useEffect(() => {
    if (!isFocused) return;
    const indices =
      (pressed.current && findAgain(optionsInfo, pressed.current)) ??
      getOptionIndicesByTotalOptions(defaultOptionIdSet, optionsInfo);
    if (Object.keys(indices).length) write(indices);
  }, [isFocused, defaultOptionIdSet, optionsInfo]);

  useEffect(() => {
    if (!isFocused || entryOf(enteringComponent).harvest !== 'last' || !optionIndices) return;
    const better = findNonZeroOption(optionsInfo, optionIndices);
    if (better) write(choose(optionsInfo, optionIndices, ...better));
  }, [isFocused, enteringComponent, optionIndices, optionsInfo]);

  useEffect(() => {
    if (!isFocused || !optionIndices || !isComplete(optionsInfo, optionIndices)) return;
    const index = OrderStore.currentItemIndex;
    const option = optionAt(optionsInfo, optionIndices);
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
