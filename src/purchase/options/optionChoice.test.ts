import type { OptionsInfo } from '../../net/records/Order';
import {
  findNonZeroOption,
  getOptionIndicesByTotalOptions,
  selectAvailableSecondOption,
} from './optionChoice';

const toOptions = (...names: string[]) => names.map((name) => ({ _id: name, name }));
const optionsInfo = {
  optionNames: ['색상', '사이즈'],
  totalOptions: [toOptions('black', 'pink'), toOptions('S', 'M', 'L')],
  // In pink there is nothing but M and L.
  optionPrices: ['black', 'pink'].map((color) =>
    ['S', 'M', 'L'].map((size) => ({
      _id: `${color}_${size}`,
      stockNumber: color === 'pink' && size === 'S' ? 0 : 5,
      sold_out: false,
    })),
  ),
} as unknown as OptionsInfo;

test.each([
  ['a size that can be had stays', { 0: 1, 1: 2 }, { 0: 1, 1: 2 }],
  ['one that is gone gives way to the first there is', { 0: 1, 1: 0 }, { 0: 1, 1: 1 }],
  ['without a size it is the first there is', { 0: 1 }, { 0: 1, 1: 1 }],
])('with another color %s', (_label, indices, after) => {
  expect(selectAvailableSecondOption(optionsInfo, indices)).toEqual(after);
});

test.each([
  ['the cheapest, if it can be had', 'pink_M', { 0: 1, 1: 1 }],
  ['the first that can be had, if the cheapest is sold out', 'pink_S', { 0: 0, 1: 0 }],
  ['nothing where nothing is named', '', {}],
  ['half of what was named', 'pink', { 0: 1 }],
])('the page opens with %s', (_label, toOptions, indices) => {
  const ids = new Set(toOptions.split('_'));
  expect(getOptionIndicesByTotalOptions(ids, optionsInfo)).toEqual(indices);
});

test('nobody has to choose where there is no choice', () => {
  const [colors] = optionsInfo.totalOptions;
  const oneSize = { ...optionsInfo, totalOptions: [colors!, toOptions('free')] };
  expect(getOptionIndicesByTotalOptions(new Set(), oneSize)).toEqual({ 1: 0 });
});

test('the last harvest is sold with the first option that costs something', () => {
  const totalOptions = [toOptions('free', 'free too', 'sold')];
  const optionPrices = totalOptions[0]!.map(({ _id }) => ({
    _id,
    teamPurchasePrice: _id === 'sold' ? 1900 : 0,
  }));
  const harvest = { optionNames: ['구성'], totalOptions, optionPrices } as unknown as OptionsInfo;
  expect(findNonZeroOption(harvest, { 0: 0 })).toEqual([0, 2]);
});
