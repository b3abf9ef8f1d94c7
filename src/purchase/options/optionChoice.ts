/*
 * Converts between option ids and selected positions, and picks replacements for combinations that
 * can't be bought. A selection maps a group index to a position in that group, and a group without
 * a choice has no key. Availability is always judged for a combination, through `findOptionPrice`.
 * The functions change no arguments: they return either the indices they got or a new object.
 */
import type { OptionsInfo, Order } from '../../net/records/Order';
import { findOptionPrice } from '../../stores/order/findOptionPrice';

/** Index of the selected option, by option group. */
export type OptionIndices = NonNullable<Order['optionIndices']>;

/**
 * A combination without a price entry counts as unavailable, just like one that is marked as sold
 * out or has a stock of 0.
 */
const isAvailable = (optionsInfo: OptionsInfo, indices: OptionIndices) => {
  const option = findOptionPrice(optionsInfo, indices);
  return option !== undefined && !option.sold_out && option.stockNumber > 0;
};

/**
 * Counts keys, so an open group must have no key at all. `{ 0: 1, 1: undefined }` would count as
 * complete for two groups.
 */
export const isSelectionComplete = ({ totalOptions }: OptionsInfo, indices: OptionIndices = {}) =>
  Object.keys(indices).length === totalOptions.length;

/** Unlike indices, ids stay the same when the list of options changes. */
export const getSelectedOptionIds = ({ totalOptions }: OptionsInfo, indices: OptionIndices) =>
  totalOptions.map((options, group) => options[indices[group] ?? -1]?._id);

/** Leaves out options that no longer exist. */
export function findOptionIndices(
  { totalOptions }: OptionsInfo,
  ids: ReturnType<typeof getSelectedOptionIds>,
): OptionIndices {
  const indices: OptionIndices = {};
  for (const [group, id] of ids.entries()) {
    // A group that no longer exists gives -1, as does an id that isn't found, and its key is left
    // out.
    const position = totalOptions[group]?.findIndex(({ _id }) => _id === id) ?? -1;
    if (position >= 0) indices[group] = position;
  }
  return indices;
}

/** If no available option of the second group is selected, selects the first available one. */
export function selectAvailableSecondOption(
  optionsInfo: OptionsInfo,
  indices: OptionIndices,
): OptionIndices {
  const second = optionsInfo.totalOptions[1];
  if (!second) return indices;
  const isOptionAvailable = (position: number) =>
    isAvailable(optionsInfo, { ...indices, 1: position });
  // An available choice is kept, so changing the color doesn't reset the size.
  if (indices[1] !== undefined && isOptionAvailable(indices[1])) return indices;
  const first = second.findIndex((_option, position) => isOptionAvailable(position));
  // If no size is available in this color, the indices stay unchanged, even when they point to a
  // sold-out size.
  return first < 0 ? indices : { ...indices, 1: first };
}

/** Selects the options with these ids. If the combination is sold out, selects the first available combination. */
export function getOptionIndicesByTotalOptions(
  defaultOptionIdSet: ReadonlySet<string>,
  optionsInfo: OptionsInfo,
): OptionIndices {
  const { totalOptions, optionPrices } = optionsInfo;
  const selected: OptionIndices = {};
  totalOptions.forEach((options, group) => {
    const position = options.findIndex(({ _id }) => defaultOptionIdSet.has(String(_id)));
    // A group with one option leaves nothing to choose, so it is selected even if the default
    // doesn't name it.
    if (position >= 0) selected[group] = position;
    else if (options.length === 1) selected[group] = 0;
  });
  // An incomplete selection is returned without a look at the stock, because the user still has to
  // choose.
  if (!isSelectionComplete(optionsInfo, selected) || isAvailable(optionsInfo, selected))
    return selected;
  // `flat` covers both shapes of the prices: one list for one group, nested lists for two. The
  // first entry in stock wins, whatever options were asked for.
  const availableVariant = optionPrices
    .flat()
    .find(({ sold_out, stockNumber }) => !sold_out && stockNumber > 0);
  if (!availableVariant) return selected;
  const ids = new Set(availableVariant._id.split('_'));
  // The variant id joins one option id per group. `black_S` becomes the positions [0, 0], and the
  // spread below turns them into `{ 0: 0, 1: 0 }`. If a group has no match, the original selection
  // is kept.
  const newIndices = totalOptions.map((options) =>
    options.findIndex(({ _id }) => ids.has(String(_id))),
  );
  return newIndices.includes(-1) ? selected : { ...newIndices };
}

export function findNonZeroOption(
  optionsInfo: OptionsInfo,
  indices: OptionIndices,
): [group: number, position: number] | undefined {
  const group = optionsInfo.totalOptions.findIndex((options) => options.length > 1);
  // Applies only while the first option of the first group with a real choice is selected, and
  // only if that group is one of the first two.
  if (group < 0 || group > 1 || indices[group] !== 0) return undefined;
  // A combination without a price counts as 0 and is skipped like a free one.
  const position = optionsInfo.totalOptions[group]!.findIndex(
    (_option, optionIndex) =>
      optionIndex > 0 &&
      (findOptionPrice(optionsInfo, { ...indices, [group]: optionIndex })?.teamPurchasePrice ?? 0) >
        0,
  );
  return position < 0 ? undefined : [group, position];
}
