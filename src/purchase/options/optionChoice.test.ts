/*
 * Checks the pure functions that turn option ids and stock into selected indices. The cases share
 * one product with two colors and three sizes, in which a single combination has no stock.
 */
import type { OptionsInfo } from '../../net/records/Order';
import {
  findNonZeroOption,
  getOptionIndicesByTotalOptions,
  selectAvailableSecondOption,
} from './optionChoice';

/**
 * The id equals the name, so a joined variant id such as `pink_M` can be read directly in the
 * cases.
 */
const toOptions = (...names: string[]) => names.map((name) => ({ _id: name, name }));
/**
 * With two groups the prices are nested: the outer index is the color, the inner one the size.
 */
const optionsInfo = {
  optionNames: ['색상', '사이즈'],
  totalOptions: [toOptions('black', 'pink'), toOptions('S', 'M', 'L')],
  // Pink is only available in M and L.
  optionPrices: ['black', 'pink'].map((color) =>
    ['S', 'M', 'L'].map((size) => ({
      _id: `${color}_${size}`,
      stockNumber: color === 'pink' && size === 'S' ? 0 : 5,
      sold_out: false,
    })),
  ),
} as unknown as OptionsInfo;

// Index 1 of group 0 is pink. Its size S at index 0 has no stock, so the first size that can be
// selected is M at index 1.
test.each([
  ['keeps a size that is available', { 0: 1, 1: 2 }, { 0: 1, 1: 2 }],
  ['replaces a sold-out size with the first available one', { 0: 1, 1: 0 }, { 0: 1, 1: 1 }],
  ['selects the first available size if none was selected', { 0: 1 }, { 0: 1, 1: 1 }],
])('a new color %s', (_label, indices, after) => {
  expect(selectAvailableSecondOption(optionsInfo, indices)).toEqual(after);
});

// For `pink_S` the replacement is a whole combination, `black_S`, and not another size in pink. A
// default without a size is incomplete and is returned as it is.
test.each([
  ['the default option, if it is available', 'pink_M', { 0: 1, 1: 1 }],
  ['the first available option, if the default is sold out', 'pink_S', { 0: 0, 1: 0 }],
  ['nothing selected, if there is no default', '', {}],
  ['only a color, if the default has no size', 'pink', { 0: 1 }],
])('the page opens with %s', (_label, toOptions, indices) => {
  const ids = new Set(toOptions.split('_'));
  expect(getOptionIndicesByTotalOptions(ids, optionsInfo)).toEqual(indices);
});

test('selects the only option of a group', () => {
  const [colors] = optionsInfo.totalOptions;
  // The color stays open because its group has two options; just the group with one option is
  // filled in.
  const oneSize = { ...optionsInfo, totalOptions: [colors!, toOptions('free')] };
  expect(getOptionIndicesByTotalOptions(new Set(), oneSize)).toEqual({ 1: 0 });
});

test("`findNonZeroOption` returns the first option that isn't free", () => {
  const totalOptions = [toOptions('free', 'free too', 'sold')];
  // With one group the prices form a flat list in the order of the options.
  const optionPrices = totalOptions[0]!.map(({ _id }) => ({
    _id,
    teamPurchasePrice: _id === 'sold' ? 1900 : 0,
  }));
  const harvest = { optionNames: ['구성'], totalOptions, optionPrices } as unknown as OptionsInfo;
  // Position 1 is skipped too, because `free too` also costs 0.
  expect(findNonZeroOption(harvest, { 0: 0 })).toEqual([0, 2]);
});
