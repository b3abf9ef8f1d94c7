import { applyRate } from './applyRate';
import { percent } from './percent';
import { safeCodepushVersionCompare } from './safeCodepushVersionCompare';
import { won } from './won';

test("floating-point errors don't change rounded numbers", () => {
  expect([0.07, 0.29, 0.336].map(percent)).toEqual(['7%', '29%', '33%']);
  expect([applyRate(10_000, 0.07), applyRate(9900, 0.05), applyRate(999, 0.1)]).toEqual([
    700, 495, 100,
  ]);
  expect([won(1_234_567), won(999.9)]).toEqual(['1,234,567원', '999원']);
});

test.each([
  ['8.6.0', '8.10.0', -1],
  ['8.6.1', '8.6.0', 1],
  ['8.6.0', '8.6.0', 0],
  [undefined, '0.0.1', -1],
])('comparing version %s with %s gives the sign %d', (a, b, sign) => {
  expect(Math.sign(safeCodepushVersionCompare(a, b))).toBe(sign);
});
