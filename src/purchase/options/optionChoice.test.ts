import type { OptionsInfo } from '../../net/records/Order';
import {
  findNonZeroOption,
  getOptionIndicesByTotalOptions,
  withSecondOption,
} from './optionChoice';

const named = (...names: string[]) => names.map((name) => ({ _id: name, name }));
const optionsInfo = {
  optionNames: ['색상', '사이즈'],
  totalOptions: [named('black', 'pink'), named('S', 'M', 'L')],
  // In pink there is nothing but M and L.
  optionPrices: ['black', 'pink'].map((colour) =>
    ['S', 'M', 'L'].map((size) => ({
      _id: `${colour}_${size}`,
      stockNumber: colour === 'pink' && size === 'S' ? 0 : 5,
      sold_out: false,
    })),
  ),
} as unknown as OptionsInfo;

test.each([
  ['a size that can be had stays', { 0: 1, 1: 2 }, { 0: 1, 1: 2 }],
  ['one that is gone gives way to the first there is', { 0: 1, 1: 0 }, { 0: 1, 1: 1 }],
  ['without a size it is the first there is', { 0: 1 }, { 0: 1, 1: 1 }],
])('with another colour %s', (_what, indices, after) => {
  expect(withSecondOption(optionsInfo, indices)).toEqual(after);
});

test.each([
  ['the cheapest, if it can be had', 'pink_M', { 0: 1, 1: 1 }],
  ['the first that can be had, if the cheapest is sold out', 'pink_S', { 0: 0, 1: 0 }],
  ['nothing where nothing is named', '', {}],
  ['half of what was named', 'pink', { 0: 1 }],
])('the page opens with %s', (_what, named, indices) => {
  const ids = new Set(named.split('_'));
  expect(getOptionIndicesByTotalOptions(ids, optionsInfo)).toEqual(indices);
});

test('nobody has to choose where there is no choice', () => {
  const [colours] = optionsInfo.totalOptions;
  const oneSize = { ...optionsInfo, totalOptions: [colours!, named('free')] };
  expect(getOptionIndicesByTotalOptions(new Set(), oneSize)).toEqual({ 1: 0 });
});

test('the last harvest is sold with the first option that costs something', () => {
  const totalOptions = [named('free', 'free too', 'sold')];
  const optionPrices = totalOptions[0]!.map(({ _id }) => ({
    _id,
    teamPurchasePrice: _id === 'sold' ? 1900 : 0,
  }));
  const harvest = { optionNames: ['구성'], totalOptions, optionPrices } as unknown as OptionsInfo;
  expect(findNonZeroOption(harvest, { 0: 0 })).toEqual([0, 2]);
});
