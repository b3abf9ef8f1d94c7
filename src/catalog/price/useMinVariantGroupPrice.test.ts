import { convertDealV3ToV1 } from './useConvertDealV3ToV1';
import { resolveVariantGroup } from './useMinVariantGroupPrice';

const group = (
  minTeamPurchasePrice: number | null,
  minIndividualPurchasePrice: number | null,
  name: string,
) => ({ minTeamPurchasePrice, minIndividualPurchasePrice, variants: name });

const original = group(900, 1000, 'original');
const deal = group(800, 950, 'deal');

test.each([
  ['returns the regular prices without a deal', null, null, 900, 1000, 'original'],
  ['prefers the deal to the regular prices', null, deal, 800, 950, 'deal'],
  ['prefers a V3 deal to a V1 deal', group(700, 940, 'newest'), deal, 700, 940, 'newest'],
  ['accepts a price of 0', group(0, 940, 'newest'), deal, 0, 940, 'newest'],
  [
    'uses the price of the V1 deal if the V3 deal has none',
    group(700, null, 'newest'),
    deal,
    700,
    950,
    'newest',
  ],
  [
    'uses the regular price if the deals have none',
    group(700, null, 'newest'),
    null,
    700,
    1000,
    'newest',
  ],
])('%s', (_, dealV3, dealV1, minTeamPurchasePrice, minIndividualPurchasePrice, variants) => {
  expect(resolveVariantGroup(dealV3, dealV1, original)).toEqual({
    minTeamPurchasePrice,
    minIndividualPurchasePrice,
    variants,
  });
});

test('converts a deal from the V3 format to the V1 format', () => {
  const variant = { name: '빨강', soldOut: false, stock: 3, optionCode: 'R' };
  const dealV3 = {
    minTeamPrice: 700,
    minIndividualPrice: 940,
    variants: [{ ...variant, mongoItemId: '12', dealTeamPrice: 700, dealIndividualPrice: 940 }],
  };
  const converted = { ...variant, _id: '12', teamPurchasePrice: 700, individualPurchasePrice: 940 };
  expect(convertDealV3ToV1(dealV3, 50)).toEqual({
    minTeamPurchasePrice: 700,
    minIndividualPurchasePrice: 940,
    variants: [{ ...converted, platformSupportPrice: 50 }],
  });
  expect(convertDealV3ToV1(dealV3).variants).toEqual([converted]);
});
