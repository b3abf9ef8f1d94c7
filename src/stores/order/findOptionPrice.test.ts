import type { OptionPrice } from '../../net/records/Order';
import { findOptionPrice } from './findOptionPrice';

const options = (...ids: number[]) => ids.map((_id) => ({ _id, name: '' }));
const row = (...ids: string[]) => ids.map((_id) => ({ _id })) as OptionPrice[];
const totalOptions = [options(1, 2), options(10, 11)];
const sold = (...ids: string[]) => ({
  totalOptions,
  optionPrices: ['1_', '2_'].map((first) => row(...ids.filter((id) => id.startsWith(first)))),
});

test.each([
  [
    'finds the selected combination in a table in the usual order',
    ['1_10', '1_11', '2_10', '2_11'],
    '1_11',
  ],
  [
    'finds the selected combination in a table in another order',
    ['1_11', '1_10', '2_11', '2_10'],
    '1_11',
  ],
  ['finds the selected combination in a table with gaps', ['1_11', '2_10', '2_11'], '1_11'],
  ["returns no price for a combination that isn't sold", ['1_10', '2_10', '2_11'], undefined],
])('%s', (_, variants, expected) => {
  expect(findOptionPrice(sold(...variants), { 0: 0, 1: 1 })?._id).toBe(expected);
});

test("if the price ids don't contain option ids, finds the price by the positions of the selected options", () => {
  const ownIdRow = row('a', 'b');
  expect(
    findOptionPrice({ totalOptions, optionPrices: [ownIdRow, ownIdRow] }, { 0: 1, 1: 1 })?._id,
  ).toBe('b');
  expect(findOptionPrice({ totalOptions: [[]], optionPrices: ownIdRow }, { 0: 0 })?._id).toBe('a');
});

test('returns no price for an incomplete selection', () => {
  expect(findOptionPrice(sold('1_10', '2_10'), { 0: 0 })).toBeUndefined();
});
