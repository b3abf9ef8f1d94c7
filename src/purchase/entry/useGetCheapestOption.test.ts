import { cheapestOf } from './useGetCheapestOption';

test('the cheapest option is the first of equals', () => {
  const variants = [990, 890, 890, 1090].map((teamPurchasePrice, at) => ({
    _id: String(at),
    teamPurchasePrice,
  }));
  expect(cheapestOf(variants)?._id).toBe('1');
  expect(cheapestOf([])).toBeUndefined();
});
