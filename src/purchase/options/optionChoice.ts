import type { OptionsInfo, Order } from '../../net/records/Order';
import { optionAt } from '../../stores/order/optionAt';

/** From the option group to the position of the chosen option. */
export type OptionIndices = NonNullable<Order['optionIndices']>;

const isAvailable = (optionsInfo: OptionsInfo, indices: OptionIndices) => {
  const option = optionAt(optionsInfo, indices);
  return option !== undefined && !option.sold_out && option.stockNumber > 0;
};

export const isComplete = ({ totalOptions }: OptionsInfo, indices: OptionIndices = {}) =>
  Object.keys(indices).length === totalOptions.length;

/** The ids of the chosen options, by group. The positions change with the list. */
export const idsOf = ({ totalOptions }: OptionsInfo, indices: OptionIndices) =>
  totalOptions.map((options, group) => options[indices[group] ?? -1]?._id);

/** Where a choice made before stands now; nothing if it can't be had any more. */
export function findAgain(
  optionsInfo: OptionsInfo,
  ids: ReturnType<typeof idsOf>,
): OptionIndices | undefined {
  const { totalOptions } = optionsInfo;
  const indices: OptionIndices = {};
  for (const [group, id] of ids.entries()) {
    if (id === undefined) continue;
    const position = totalOptions[group]?.findIndex(({ _id }) => _id === id) ?? -1;
    if (position < 0) return undefined;
    indices[group] = position;
  }
  return !isComplete(optionsInfo, indices) || isAvailable(optionsInfo, indices)
    ? indices
    : undefined;
}

/**
 * The choice after a press. With another first option the second one stays if it can be had; otherwise the first that
 * can be had takes its place.
 */
export function choose(
  optionsInfo: OptionsInfo,
  indices: OptionIndices,
  group: number,
  position: number,
): OptionIndices {
  const chosen = { ...indices, [group]: position };
  const second = optionsInfo.totalOptions[1];
  if (group !== 0 || !second) return chosen;
  const canHave = (at: number) => isAvailable(optionsInfo, { 0: position, 1: at });
  if (chosen[1] !== undefined && canHave(chosen[1])) return chosen;
  const first = second.findIndex((_option, at) => canHave(at));
  return first < 0 ? chosen : { ...chosen, 1: first };
}

/**
 * The options that a list of ids names, and the only option of a group that has no other. The cheapest combination may
 * be sold out: then the page opens with the first one that can be had.
 */
export function getOptionIndicesByTotalOptions(
  defaultOptionIdSet: ReadonlySet<string>,
  optionsInfo: OptionsInfo,
): OptionIndices {
  const { totalOptions, optionPrices } = optionsInfo;
  const named: OptionIndices = {};
  totalOptions.forEach((options, group) => {
    const position = options.findIndex(({ _id }) => defaultOptionIdSet.has(String(_id)));
    if (position >= 0) named[group] = position;
    else if (options.length === 1) named[group] = 0;
  });
  if (!isComplete(optionsInfo, named) || isAvailable(optionsInfo, named)) return named;
  const other = optionPrices
    .flat()
    .find(({ sold_out, stockNumber }) => !sold_out && stockNumber > 0);
  if (!other) return named;
  const ids = new Set(other._id.split('_'));
  const moved = totalOptions.map((options) => options.findIndex(({ _id }) => ids.has(String(_id))));
  return moved.includes(-1) ? named : { ...moved };
}

/** Whoever comes for the last harvest gets an option of the event: the first with a price, in the first group that has a choice. */
export function findNonZeroOption(
  optionsInfo: OptionsInfo,
  indices: OptionIndices,
): [group: number, position: number] | undefined {
  const group = optionsInfo.totalOptions.findIndex((options) => options.length > 1);
  if (group < 0 || group > 1 || indices[group] !== 0) return undefined;
  const position = optionsInfo.totalOptions[group]!.findIndex(
    (_option, at) =>
      at > 0 && (optionAt(optionsInfo, { ...indices, [group]: at })?.teamPurchasePrice ?? 0) > 0,
  );
  return position < 0 ? undefined : [group, position];
}
