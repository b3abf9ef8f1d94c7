/*
 * Checks how a price is found from the buyer's choice, given as the chosen position in each option
 * group. Some tables are built with `legacyOptionsInfo`, others by hand with ids that don't follow
 * from the options.
 */
import type { OptionPrice } from '../../net/records/Order';
import { legacyOptionsInfo } from './legacyOptionsInfo';
import { optionAt } from './optionAt';

const options = (...ids: string[]) => ({ name: '', options: ids.map((_id) => ({ _id })) });
const groups = [options('1', '2'), options('10', '11')];
const sold = (...ids: string[]) =>
  legacyOptionsInfo(
    groups,
    ids.map((_id) => ({ _id })),
  );

// The choice means option 1 and option 11. With gaps, the first row holds only `1_11`, so reading
// its second position would find nothing, and in the other order that position holds `1_10`.
test.each([
  ['in order', ['1_10', '1_11', '2_10', '2_11'], '1_11'],
  ['in another order', ['1_11', '1_10', '2_11', '2_10'], '1_11'],
  ['with gaps', ['1_11', '2_10', '2_11'], '1_11'],
  ['without the chosen combination', ['1_10', '2_10', '2_11'], undefined],
])('the buyer gets the chosen combination from a table %s', (_, variants, found) => {
  expect(optionAt(sold(...variants), { 0: 0, 1: 1 })?._id).toBe(found);
});

// The ids `a` and `b` can't be derived from the options, so the second position in the second row
// decides and gives `b`. The other table is flat, as for a single group.
test('a table with ids of its own is read by position', () => {
  const { totalOptions } = sold('1_10', '1_11', '2_10', '2_11');
  const row = ['a', 'b'].map((_id) => ({ _id })) as OptionPrice[];
  expect(optionAt({ totalOptions, optionPrices: [row, row] }, { 0: 1, 1: 1 })?._id).toBe('b');
  expect(optionAt({ totalOptions: [[]], optionPrices: row }, { 0: 0 })?._id).toBe('a');
});

test('an incomplete choice has no price', () => {
  expect(optionAt(sold('1_10', '2_10'), { 0: 0 })).toBeUndefined();
});
