import { useIsFocused } from '@react-navigation/native';
import { useEffect, useMemo } from 'react';
import type { OptionsInfo, Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { optionAt } from '../../stores/order/optionAt';
import {
  choose,
  findNonZeroOption,
  getOptionIndicesByTotalOptions,
  isComplete,
  type OptionIndices,
} from './optionChoice';

export const isLastHarvest = (enteringComponent = '') =>
  enteringComponent.includes('Grovio_lastHarvestPurchase_');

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
    () => new Set(isFocused && defaultOptionId ? defaultOptionId.split('_') : []),
    [isFocused, defaultOptionId],
  );
  const onPressOption = (group: number, position: number) =>
    write(choose(optionsInfo, optionIndices ?? {}, group, position));

  useEffect(() => {
    if (!isFocused) return;
    const indices = getOptionIndicesByTotalOptions(defaultOptionIdSet, optionsInfo);
    if (Object.keys(indices).length) write(indices);
  }, [isFocused, defaultOptionIdSet, optionsInfo]);

  useEffect(() => {
    if (!isFocused || !isLastHarvest(enteringComponent) || !optionIndices) return;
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
