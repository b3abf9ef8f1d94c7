import type { OptionsInfo } from '../../net/records/Order';
import { parseViralItemOptions } from './parseViralItemOptions';

const price = (platformSupportPrice: number, ...shared: number[]) => ({
  platformSupportPrice,
  sharedPlatformSupportPrice: shared,
});
const supports = (optionPrices: unknown) => {
  const table = { optionNames: ['색상'], optionPrices } as OptionsInfo;
  const before = JSON.stringify(table);
  const parsed = parseViralItemOptions(table, 1);
  expect(JSON.stringify(table)).toBe(before);
  return parsed.optionPrices.flat().map((each) => each.platformSupportPrice);
};

test('uses the subsidy of the chosen seller, or the general subsidy if the seller has none', () => {
  expect(supports([price(1, 10, 20), price(2, 10), price(3)])).toEqual([20, 2, 3]);
  expect(supports([[price(1, 10, 20)], [price(2, 10, 0)]])).toEqual([20, 0]);
});
