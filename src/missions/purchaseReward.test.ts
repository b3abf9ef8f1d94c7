import { purchaseReward } from './purchaseReward';

test.each([
  [7900, 100, 10000],
  [8000, 200, 10000],
  [10000, 200, 20000],
  [30000, 400, 40000],
])('a purchase of %i won earns %i won or %i g of pig food', (price, point, food) => {
  expect([purchaseReward('point', price, []), purchaseReward('food', price, [])]).toEqual([
    point,
    food,
  ]);
});

test('uses a default for each reward setting that is 0 or missing', () => {
  const datumPoint = { pointRewardDatumPoint: 0, pointRewardUnit: 300, foodRewardDatumPoint: 500 };
  const toggles = [{ datumPoint: { pointRewardUnit: 1 } }, { purchaseReward: true, datumPoint }];
  expect(purchaseReward('point', 8000, toggles)).toBe(600);
  expect(purchaseReward('food', 1000, toggles)).toBe(30000);
});
