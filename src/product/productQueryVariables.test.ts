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
    'accepts only the price of the requested deal for an advertised product',
    { initialComponent: 'Grovio_quizAd', cpmAdSetId: 'set-1' },
    true,
    false,
  ],
  [
    "accepts the price of another deal for a product that isn't advertised",
    { initialComponent: 'Grovio_quizAd', cpmAdSetId: 'nonCPM' },
    false,
    true,
  ],
  [
    'accepts only the price of the requested deal for a product with cash back',
    { cashbackItem: true },
    false,
    false,
  ],
])('%s', (_label, params, isCPMItem, useFallback) => {
  expect(productQueryVariables(params)).toMatchObject({ isCPMItem, useFallback });
});
