import type { OptionsInfo } from '../../net/records/Order';
import { choose } from './optionChoice';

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
  ['the size stays', { 0: 0, 1: 2 }, [0, 1], { 0: 1, 1: 2 }],
  ['a size that is gone gives way to the first there is', { 0: 0, 1: 0 }, [0, 1], { 0: 1, 1: 1 }],
  ['another size leaves the colour', { 0: 1, 1: 1 }, [1, 2], { 0: 1, 1: 2 }],
] as const)('%s', (_what, chosen, [group, position], after) => {
  expect(choose(optionsInfo, chosen, group, position)).toEqual(after);
});
