/*
 * Checks the search for the lowest price on its own, and then the hook's choice between the groups
 * of variants. The hook runs on plain objects instead of Relay data.
 */
import { renderHook } from '@testing-library/react-native';
import { findCheapestVariant, useGetCheapestOption } from './useGetCheapestOption';

// The mocked `useFragment` returns the reference itself, so a test can pass the data as
// `productRef` without a Relay environment.
jest.mock('react-relay', () => ({
  ...jest.requireActual('react-relay'),
  useFragment: (_document: unknown, record: unknown) => record,
}));

// The price 890 occurs at positions 1 and 2, and the earlier one must win.
test('finds the first variant with the lowest price', () => {
  const variants = [990, 890, 890, 1090].map((teamPurchasePrice, index) => ({
    _id: String(index),
    teamPurchasePrice,
  }));
  expect(findCheapestVariant(variants)?._id).toBe('1');
  expect(findCheapestVariant([])).toBeUndefined();
});

const priced = (...prices: number[]) => ({
  variants: prices.map((teamPurchasePrice, index) => ({
    _id: `option ${index}`,
    teamPurchasePrice,
  })),
});
const dealV3 = {
  variants: [7, 6, 5, 8].map((dealTeamPrice, index) => ({
    mongoItemId: `option ${index}`,
    dealTeamPrice,
  })),
};
// The lowest price is at position 0 in the original group, 1 in the deal and 2 in the V3 deal, so
// the returned id reveals which group was used.
test.each([
  ['without a deal', {}, 'option 0'],
  ['in a deal', { dealVariantGroup: priced(9, 8, 9, 9) }, 'option 1'],
  [
    'in a deal of the V3 format',
    { dealVariantGroup: priced(9, 8), dealV3VariantGroup: dealV3 },
    'option 2',
  ],
])('finds the cheapest option %s', async (_label, deals, id) => {
  const variantGroups = { ...deals, originalVariantGroup: priced(10, 11, 12, 13) };
  const productRef = { variantGroups } as never;
  const { result } = await renderHook(() => useGetCheapestOption({ productRef }));
  expect(result.current.cheapestOption?._id).toBe(id);
});
