/*
 * Checks the conversion of option groups and variants into the tables of legacy orders. Small
 * builders create the input, and the tests cover single fields, sold-out variants, and the
 * grouping and order of the rows. Products with one group get a flat price list, while products
 * with two groups get a list of rows.
 */
import { legacyOptionsInfo } from './legacyOptionsInfo';

const group = (name: string, ...ids: string[]) => ({
  name,
  options: ids.map((_id) => ({ _id, name: `${name} ${_id}` })),
});
const variant = (_id: string, more = {}) => ({
  _id,
  individualPurchasePrice: 2000,
  teamPurchasePrice: 1500,
  stock: 5,
  soldOut: false,
  ...more,
});
/**
 * Replaces each nested record by its `_id`, so tables can be compared as lists of ids: `[[{ _id:
 * '1_10', stock: 5 }]]` becomes `[['1_10']]`.
 */
const idsOf = (rows: unknown) =>
  JSON.parse(JSON.stringify(rows), (key, value) => (value?._id && key !== '' ? value._id : value));

// The id `1` becomes a number among the options but stays a string among the prices, and `mild`
// stays a string in both.
test('converts the variants of a single option group to a flat list of prices', () => {
  const { optionNames, totalOptions, optionPrices } = legacyOptionsInfo(
    [group('맛', '1', 'mild')],
    [variant('1', { grovioWaterReward: 30, platformSupportPrice: -50 }), variant('mild')],
  );
  expect(optionNames).toEqual(['맛']);
  expect(totalOptions).toEqual([
    [
      { _id: 1, img: null, name: '맛 1' },
      { _id: 'mild', img: null, name: '맛 mild' },
    ],
  ]);
  expect(optionPrices[0]).toEqual({
    _id: '1',
    individualPurchasePrice: 2000,
    teamPurchasePrice: 1500,
    stockNumber: 5,
    sold_out: false,
    hurry_up: false,
    aiPrice: 1500,
    optionMetaDataInfoList: null,
    platformSupportPrice: -50,
    optionCode: null,
    grovioWaterReward: 30,
  });
  // A reward that is missing is left out completely, not set to null like `optionCode`.
  expect(optionPrices[1]).not.toHaveProperty('grovioWaterReward');
});

// Only null marks a missing price here. A price of 0 is a real price and leaves the variant on
// sale.
test('a variant without a price is sold out, not free', () => {
  const variants = [
    variant('1', { teamPurchasePrice: null }),
    variant('2', { teamPurchasePrice: 0 }),
  ];
  const { optionPrices } = legacyOptionsInfo([group('맛', '1', '2')], variants);
  expect(optionPrices).toMatchObject([{ sold_out: true }, { sold_out: false }]);
});

// Each variant is listed once, under its first option that has it. `1_10` goes to the row of
// option 1, so nothing is left for the rows of options 10 and 11, and empty rows are dropped.
test.each([
  [
    'grouped by the first option',
    ['1_10', '1_11', '2_10', '2_11'],
    [
      ['1_10', '1_11'],
      ['2_10', '2_11'],
    ],
    [1, 2],
  ],
  ['in the order of the backend', ['1_11', '1_10', '2_10'], [['1_11', '1_10'], ['2_10']], [1, 2]],
  ['once each', ['1_10', '1_10', '2_11'], [['1_10'], ['2_11']], [1, 2]],
  ['without unused options', ['2_10', '2_11'], [['2_10', '2_11']], [2]],
])('lists the variants of two option groups %s', (_, variants, rows, firstOptions) => {
  const { totalOptions, optionPrices } = legacyOptionsInfo(
    [group('색상', '1', '2'), group('사이즈', '10', '11')],
    variants.map((id) => variant(id)),
  );
  expect(idsOf(optionPrices)).toEqual(rows);
  expect(idsOf(totalOptions[0])).toEqual(firstOptions);
});

// Rows are built from the options, so without option groups the variant that is passed in appears
// nowhere.
test('returns no prices for a product without options', () => {
  expect(legacyOptionsInfo([], [variant('')])).toEqual({
    optionNames: [],
    totalOptions: [],
    optionPrices: [],
  });
});
