import { productQueryVariables } from './productQueryVariables';

test('replaces missing params with defaults', () => {
  expect(productQueryVariables({ itemId: 'apple' })).toEqual({
    itemId: 'apple',
    dealType: null,
    useFallback: true,
    skuCatalogId: '',
    skuCatalogGroupId: null,
    selectedOptionId: null,
    isCPMItem: false,
  });
});

test.each([
  [
    'in a paid placement, only the requested deal can set the price',
    { initialComponent: 'Grovio_quizAd', cpmAdSetId: 'set-1' },
    true,
    false,
  ],
  [
    'outside paid placements, another deal of the product can set the price',
    { initialComponent: 'Grovio_quizAd', cpmAdSetId: 'nonCPM' },
    false,
    true,
  ],
  [
    'for a cash back product, only the requested deal can set the price',
    { cashbackItem: true },
    false,
    false,
  ],
])('%s', (_label, params, isCPMItem, useFallback) => {
  expect(productQueryVariables(params)).toMatchObject({ isCPMItem, useFallback });
});
